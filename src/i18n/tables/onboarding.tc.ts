export const onboarding = {
  slide_1_header: '「快申請」全程網上',
  slide_1_description: '3分鐘完成申請，\n批核結果實時更新',
  slide_2_header: '24/7 現金到手！',
  slide_2_description: '利用A.I.審批貸款，無論日與夜，\n「轉數快」現金到手',
  slide_3_header: 'Zolva循環備用現金',
  slide_3_description: '提取現金及轉賬輕鬆方便，\n處理戶口一app辦妥',
  slide_4_header: '「轉數快」還款',
  slide_4_subheader: '升級體驗！',
  slide_4_description: '儲存「轉數快」繳費二維碼，\n於個人銀行系統即時過數\u00a0',
  slide_5_header: '隨時取用現金,\n輕鬆自在!',
  apply_loan_btn_label: '立即體驗',
}
