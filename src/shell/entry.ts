import { registerRootComponent } from 'expo';

import { App } from './App';
import { loadSharedCodeFirst } from './laterCode';

loadSharedCodeFirst();
registerRootComponent(App);
