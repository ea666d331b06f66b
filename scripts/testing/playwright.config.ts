import house from '../../playwright.config'

/** As the journeys run, but without the lender. */
export default { ...house, testDir: '.', webServer: undefined }
