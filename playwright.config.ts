import { defineConfig } from '@playwright/test'
import { findTestBrowser } from './scripts/machine.mjs'

// The lender takes a free port, or JOURNEY_PORT, and tells which: its words end up in GATEWAY_PORT.
const { CI, JOURNEY_PORT = '0', GATEWAY_PORT } = process.env

export default defineConfig({
  testDir: 'e2e',
  outputDir: 'test-results',
  fullyParallel: true,
  // A browser waits as often as it works, so none of the machine is kept back.
  workers: '100%',
  forbidOnly: !!CI,
  // Only `npm test` gives second tries, to journeys that waited in vain.
  retryStrategy: 'isolated',
  // Each step has a limit of its own, so that a long journey may take long on a machine that is busy with something else.
  timeout: 1_200_000,
  expect: { timeout: 30_000, toPass: { timeout: 120_000 } },
  reporter: CI ? 'line' : 'list',
  use: {
    actionTimeout: 120_000,
    navigationTimeout: 120_000,
    baseURL: `http://localhost:${GATEWAY_PORT}`,
    viewport: { width: 390, height: 844 },
    locale: 'en-HK',
    timezoneId: 'Asia/Hong_Kong',
    screenshot: 'only-on-failure',
    // Its steps can be walked through afterwards. A film of them would cost as much as the journey, and so nearly would a
    // copy of the page at each step, which only those have that are run by hand.
    trace: { mode: 'retain-on-failure', screenshots: false, snapshots: !CI },
    launchOptions: {
      executablePath: findTestBrowser(),
      args: [
        '--autoplay-policy=no-user-gesture-required',
        // A page lives for seconds: to make its code fast takes longer than to run it.
        '--js-flags=--no-opt --no-maglev --single-threaded-gc',
      ],
    },
  },
  webServer: {
    command: 'node --import tsx gateway/main.ts',
    env: { PORT: JOURNEY_PORT },
    wait: { stdout: /ready: http:\/\/localhost:(?<gateway_port>\d+)/ },
  },
})
