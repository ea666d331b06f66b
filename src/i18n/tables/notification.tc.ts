export const notification = {
  device_bound_popup: {
    title: '已綁定此裝置',
    description: '你已成功登入並綁定此裝置。日後，我們將透過此裝置為你提供更多個人化的推送通知及獨家優惠！',
    button_label: '我知道了',
  },
  device_bound_mismatch_popup: {
    title: '已綁定到另一台裝置',
    description: '你的賬號已經在另一台裝置上登入並綁定。如果你想在此裝置上使用，請選擇「綁定到新裝置」。',
    unboundBtn: '解除綁定',
    okBtn: '好的，我明白了',
    bindANewDevice: '綁定到新裝置',
  },
}
