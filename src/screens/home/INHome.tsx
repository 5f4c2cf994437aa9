/*
 * Composes the IN home screen from the shared frame and tiles: two registration buttons above two
 * lists. Having left the programme affects the registration buttons, while both lists can still be
 * opened. Presses call the destination functions directly, with no strike warning in between.
 */
import { retailerCounts } from '@/api/home';
import { images } from '@/components/images';
import { useRetailerLeftProgramme } from '@/components/useRetailerLeftProgramme';
import { useTexts } from '@/i18n/useTexts';
import { useQuery } from '@/services/queries';
import { useLogin } from '@/services/session';

import { openCases, openRegistrations, registerTruckTyres, registerTyres } from './destinations';
import { HomeFrame } from './HomeFrame';
import { ActionTile, ActionTiles, ListTile } from './HomeTiles';
import { INHomePopups } from './popups/INHomePopups';
import { useVisits } from './useVisits';

/** The home screen for IN, which has separate buttons for passenger and truck tyres. */
export default function INHome() {
  const { t } = useTexts();
  const visits = useVisits();
  const customer = useLogin()?.role === 'CUSTOMER';
  // Customers get no count at all. For other roles `counts` is undefined until loaded, so the
  // tiles receive `{ value: undefined }` and show a dash.
  const counts = useQuery(!customer && retailerCounts()).data;
  const { hasLeft } = useRetailerLeftProgramme();
  // Spread into both registration tiles so that they change together: `faded` greys a tile and
  // `inert` disables its press.
  const register = { faded: hasLeft, inert: hasLeft };

  return (
    <HomeFrame
      visits={visits}
      bell={images.mailBoxIcon}
      above={<INHomePopups refreshes={visits.refreshes} />}
    >
      <ActionTiles>
        <ActionTile
          title={t('in_homeindex.register_PLT')}
          picture={images.pltIcon}
          {...register}
          onPress={registerTyres}
        />
        <ActionTile
          title={t('in_homeindex.register_TT')}
          picture={images.ttIcon}
          {...register}
          onPress={registerTruckTyres}
        />
      </ActionTiles>
      <ListTile
        title={t('homeindex.my_registration')}
        description={t('homeindex.my_registration_describe')}
        also={t('homeindex.file_case')}
        count={customer ? undefined : { value: counts?.registrations }}
        onPress={() => openRegistrations('my registrations')}
      />
      <ListTile
        title={t('homeindex.my_cases')}
        description={t('homeindex.my_cases_describe')}
        count={customer ? undefined : { value: counts?.cases }}
        onPress={() => openCases('INConsumerMyCases')}
      />
    </HomeFrame>
  );
}
