/** One or two letters, six digits, and the check character with or without brackets. */
const hkidFormatRegex = /^([A-Z]{1,2})(\d{6})\(?([A\d])\)?$/i

/** Letters count from A = 10. The missing first letter of a short number counts 36. */
const valueOf = (character: string) => (character === ' ' ? 36 : parseInt(character, 36))

/**
 * Returns whether a text is the number of a Hong Kong identity card with the right check character, such as "A1234563"
 * or "A123456(3)".
 */
export function validateHkidFormat(text?: string) {
  const [, letters, digits, check] = hkidFormatRegex.exec(text ?? '') ?? []
  if (!letters || !digits) return false
  const sum = [...letters.padStart(2), ...digits].reduce((sum, character, i) => sum + (9 - i) * valueOf(character), 0)
  return '0A987654321'[sum % 11] === check?.toUpperCase()
}

type Parts = { idNum?: string; checksum?: string }

/**
 * Returns whether the number of a Hong Kong identity card is valid. Converts nothing, in spite of its name. `idNum` is
 * the number, and `checksum` its check character. With `checkFormat` false, it is enough that both are filled in.
 */
export const convertAndValidateHkid = ({
  idNum = '',
  checksum = '',
  checkFormat = true,
}: Parts & { checkFormat?: boolean } = {}) =>
  (!checkFormat && !!idNum && !!checksum) || validateHkidFormat(idNum + checksum)

/**
 * Returns the text key of the error for an identity card number that was found invalid. An empty number has another
 * text than a wrong one.
 */
export const getHkidErrMsg = ({ value }: { value?: Parts }) =>
  value?.idNum || value?.checksum
    ? 'personalInfo:form_error_invalid_hkid_format'
    : 'personalInfo:form_error_invalid_hkid'
