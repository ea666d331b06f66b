/** One or two letters, six digits, and the check character with or without its brackets. */
const hkidFormatRegex = /^([A-Z]{1,2})(\d{6})\(?([A\d])\)?$/i

/** A letter counts from A = 10, the place of a missing one 36. */
const worth = (character: string) => (character === ' ' ? 36 : parseInt(character, 36))

/** Whether this is the number of a Hong Kong identity card, with the right check character. */
export function validateHkidFormat(text?: string) {
  const [, letters, digits, check] = hkidFormatRegex.exec(text ?? '') ?? []
  if (!letters || !digits) return false
  const sum = [...letters.padStart(2), ...digits].reduce((sum, character, i) => sum + (9 - i) * worth(character), 0)
  return '0A987654321'[sum % 11] === check?.toUpperCase()
}

type Parts = { idNum?: string; checksum?: string }

/** Without `checkFormat`, two filled parts will do. */
export const convertAndValidateHkid = ({
  idNum = '',
  checksum = '',
  checkFormat = true,
}: Parts & { checkFormat?: boolean } = {}) =>
  (!checkFormat && !!idNum && !!checksum) || validateHkidFormat(idNum + checksum)

export const getHkidErrMsg = ({ value }: { value?: Parts }) =>
  value?.idNum || value?.checksum
    ? 'personalInfo:form_error_invalid_hkid_format'
    : 'personalInfo:form_error_invalid_hkid'
