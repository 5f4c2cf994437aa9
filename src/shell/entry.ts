/*
 * Runs the start-up steps in order, registering the root component last.
 */
import { registerRootComponent } from 'expo';

import { guardPage } from '@/platform/guardPage';

import { App } from './App';
import { loadSharedChunkFirst } from './sharedChunk';

guardPage();
loadSharedChunkFirst();
registerRootComponent(App);
