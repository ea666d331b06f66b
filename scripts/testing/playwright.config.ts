import config from '../../playwright.config'

/** The configuration of the end-to-end tests, without the gateway. */
export default { ...config, testDir: '.', webServer: undefined }
