export const hkidVerification = {
  hkid_verification_heading: 'Select your preference to verify your identity',
  select_your_card_version: 'For Hong Kong Residents aged 18 or above only',
  smart_id_card: 'Smart ID Card ',
  new_smart_id_card: 'New Smart ID Card',
  id_card_version_no: '{{versionNo}} Version',
  skip_verification: 'Skip Verification',
  speedy_approval_warning: 'Speedy approval is not applicable if you skip the Identity Verification',
  confirm_skip_verification: 'Yes, I want to skip',
  verification_fail: 'UNSUCCESSFUL VERIFICATION',
  da_fail_message:
    'Your attempt of ID verification is not successful, please retry. Tips: Make sure your HKID card image is clear, readable and free from glare.',
  ms_fail_message:
    'Your attempt of facial recognition is not successful, please retry. Tips: Make sure your face is within the frame and not covered.',
  both_fail_message: 'Your attempt of ID verification & facial recognition is not successful, please retry.',
  scan_id: 'SCAN ID',
  start_selfie: 'TAKE SELFIE',
}
