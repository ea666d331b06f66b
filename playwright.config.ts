import { defineConfig } from '@playwright/test'
import { findTestBrowser } from './scripts/machine.mjs'

// The gateway uses the port JOURNEY_PORT, or a free one. Playwright reads it from the gateway's output and sets
// GATEWAY_PORT.
const { CI, JOURNEY_PORT = '0', GATEWAY_PORT } = process.env

export default defineConfig({
  testDir: 'e2e',
  outputDir: 'test-results',
  fullyParallel: true,
  // Tests spend half of their time waiting, so there can be one for each processor core.
  workers: '100%',
  forbidOnly: !!CI,
  // `npm test` alone repeats tests, if they only timed out.
  retryStrategy: 'isolated',
  // Single steps have shorter limits. A whole test may take long if the machine is busy.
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
    // Traces contain the steps of failed tests. Screenshots would take as long as the test itself, and page snapshots
    // nearly as long. So only runs by hand have snapshots.
    trace: { mode: 'retain-on-failure', screenshots: false, snapshots: !CI },
    launchOptions: {
      executablePath: findTestBrowser(),
      args: [
        '--autoplay-policy=no-user-gesture-required',
        // Pages live for seconds only, so optimising their code takes longer than it saves.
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
