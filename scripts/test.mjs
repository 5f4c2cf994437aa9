/** Runs every check that a change must pass. */
import { browserBuild, offline, start } from './run.mjs';
import { installBrowser, installPackages } from './setup.mjs';

installPackages();
installBrowser();

const total = { passed: 0, failed: 0 };

// Only these steps run in parallel. Tests have timeouts, so each test runner runs alone afterwards.
const [, , , built, , phones] = await Promise.all([
  step('types', 'tsc --noEmit'),
  step('lint', 'eslint . --max-warnings 0'),
  step('layout of the code', 'prettier --check --log-level warn .'),
  step('browser build', browserBuild),
  step('Android bytecode', 'expo export -p android --output-dir build/android'),
  // Without bytecode, since the phone journey runs these bundles in Node.
  step('phone bundles', 'expo export -p ios -p android --no-bytecode --output-dir build/phones'),
]);
await step('unit and screen tests', 'jest');
if (built) await step('journeys', 'playwright test --project=journeys');
if (phones) await step('journey on a phone', 'playwright test --project=phones');

console.log(`\n${total.passed} passed, ${total.failed} failed`);
process.exit(total.failed ? 1 : 0);

/** Runs a step and prints its result, with its output if it failed. */
async function step(name, command) {
  const began = Date.now();
  // Without colours, which would hide the summary lines from the patterns below.
  const env = { ...offline, FORCE_COLOR: '0' };
  const tool = start(command, { env, stdio: ['ignore', 'pipe', 'pipe'] });
  let output = '';
  for (const stream of [tool.stdout, tool.stderr]) {
    stream.setEncoding('utf8').on('data', (text) => (output += text));
  }
  const code = await new Promise((ended) => tool.on('close', ended).on('error', ended));

  const { passed, failed } = countTests(output);
  total.passed += passed || (code === 0 ? 1 : 0);
  total.failed += failed || (code === 0 ? 0 : 1);
  const seconds = ((Date.now() - began) / 1000).toFixed(1).padStart(6);
  console.log(`${code === 0 ? '✓' : '✗'} ${name.padEnd(24)}${seconds} s`);
  // Playwright lists journeys that passed only the second time as "flaky".
  const flaky = output.match(/^ {2}\d+ flaky\n((?: {4}.*\n)+)/m)?.[1];
  if (code !== 0) console.log(`\n${command}\n${output}`);
  else if (flaky) console.log(`  failed once, then passed (see test-results):\n${flaky}`);
  return code === 0;
}

/** Parses the test runners' summary lines. A step without a summary counts as one test. */
function countTests(output) {
  const closing = output.match(/^(Tests:.*| {2}\d+ (passed|failed|flaky).*)$/gm)?.join() ?? '';
  const sum = (word) => Number(closing.match(new RegExp(`(\\d+) ${word}`))?.[1] ?? 0);
  return { passed: sum('passed') + sum('flaky'), failed: sum('failed') };
}
