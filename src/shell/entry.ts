import { registerRootComponent } from 'expo';

import { guardPage } from '@/platform/guardPage';

import { App } from './App';
import { loadSharedCodeFirst } from './laterCode';

guardPage();
loadSharedCodeFirst();
registerRootComponent(App);
