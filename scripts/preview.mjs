/** The production browser build, served for all markets: `PORT=8000 npm run preview`. */
import { browserBuild, offline, run } from './run.mjs';
import { installPackages } from './setup.mjs';

installPackages();
console.log('Building the app …');
const failed = await run(browserBuild, { env: offline, stdio: ['ignore', 'ignore', 'inherit'] });
process.exit(failed || (await run('tsx backend/server.ts')));
