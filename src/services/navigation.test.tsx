import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';

import { backTo, goTo, marketRoute, resetTo, rootNavigation } from './navigation';

const Stack = createNativeStackNavigator();
const Empty = () => null;
const stack = () => rootNavigation.getRootState()?.routes.map(({ name, params }) => [name, params]);

test('backTo keeps the parameters of an open page, and opens a page that is not on the stack', () => {
  render(
    <NavigationContainer ref={rootNavigation}>
      <Stack.Navigator>
        {['Splash', 'Navigation', 'Settings'].map((name) => (
          <Stack.Screen key={name} name={name} component={Empty} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
  act(() => backTo('Navigation', { bottomTab: 'profile' }));
  act(() => goTo('Settings'));
  act(() => goTo('Settings'));
  expect(stack()).toHaveLength(3);
  act(() => backTo('Navigation', {}));
  expect(stack()).toEqual([
    ['Splash', undefined],
    ['Navigation', { bottomTab: 'profile' }],
  ]);
});

/** Never called. The type check fails if one of these calls compiles. */
export function wrongWays(page: 'Settings' | 'RegisterSuccess') {
  // @ts-expect-error there is no such route
  goTo('Nowhere');
  // @ts-expect-error the parameters are missing
  goTo('RegisterSuccess');
  // @ts-expect-error the parameters belong to another route
  backTo('MailList', { campaignId: 1 });
  // @ts-expect-error one of the two routes needs parameters
  resetTo(page);
  // @ts-expect-error only some markets have this route
  marketRoute('RetailerLogin');
}
