export const notification = {
  device_bound_popup: {
    title: 'YOUR DEVICE HAS BEEN BOUND',
    description:
      'You have logged in and bound your account with this device successfully. From now on, you will be able to receive personalized messages and offers via push notifications!',
    button_label: 'OK, I GOT IT',
  },
  device_bound_mismatch_popup: {
    title: 'BOUND ON ANOTHER DEVICE',
    description:
      "Your account is already logged in and bound to another device. To use it on this device, please choose 'Bind a New Device'.",
    unboundBtn: 'Unbound',
    okBtn: 'OK, I got it',
    bindANewDevice: 'Bind a New Device',
  },
}
