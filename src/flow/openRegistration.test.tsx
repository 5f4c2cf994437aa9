/*
 * Runs the registration openers against a real native stack, then checks the route names and what
 * is left in storage. The steps share one stack, so each expectation depends on the calls before
 * it.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';

import { setBuild } from '@/services/markets';
import { rootNavigation } from '@/services/navigation';
import { getStoreData, storeData } from '@/services/storage';

import { openCustomerRegistrations, openRetailerWizard } from './openRegistration';

const Stack = createNativeStackNavigator();
const Empty = () => null;

test('the market’s own routes open, and the wizard starts without earlier records', async () => {
  // Must precede the openers, which look up the country when called: MY makes the retailer's
  // wizard `MyRegistrationTyre`.
  setBuild({ country: 'MY' });
  render(
    <NavigationContainer ref={rootNavigation}>
      <Stack.Navigator>
        {['Navigation', 'MYConsumerMyRegistartions', 'MyRegistrationTyre'].map((name) => (
          <Stack.Screen key={name} name={name} component={Empty} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
  const stack = () => rootNavigation.getRootState()?.routes.map(({ name }) => name);
  // This is the `tyres` key of `retailerRegistration`, so `begin` has to remove it before the
  // wizard opens.
  await storeData('tyresDatasInLocalStore', { km: 5 });

  await act(async () => openCustomerRegistrations());
  await act(async () => openRetailerWizard());
  expect(await getStoreData('tyresDatasInLocalStore')).toBeNull();
  expect(stack()).toEqual(['Navigation', 'MYConsumerMyRegistartions', 'MyRegistrationTyre']);
  // The registrations are already second on the stack, so going back drops the wizard above them
  // instead of adding a third entry.
  await act(async () => openCustomerRegistrations());
  expect(stack()).toEqual(['Navigation', 'MYConsumerMyRegistartions']);
});
