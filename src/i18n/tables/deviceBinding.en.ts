import { HOTLINE_SPACED } from './lender'

export const deviceBinding = {
  deviceUnbinding: 'Device Unbinding',
  personalInfo: {
    descriptionUnbind: 'We need your information for binding.',
  },
  notification: {
    deviceUnbindSuccess: 'Device unbound. You can now login on this device.',
  },
  alert: {
    personalInfo: {
      notMatchTitle: 'Information not match',
      notMatchTDescription: `The information you entered is incorrect. Please re-enter. If you need any assistance, please call our Customer Service Hotline at ${HOTLINE_SPACED}.`,
    },
  },
  skipUnbind: {
    title: 'QUIT DEVICE BINDING?',
    content: `To protect your interests, please verify your identity to bind this device. You cannot log in without verification. If you need any assistance, please call our Customer Service Hotline at ${HOTLINE_SPACED}.`,
    btn: {
      continue: 'QUIT DEVICE BINDING',
    },
  },
}
