/** Escapes quotes and line breaks in the name of a form field or a file, as browsers do in multipart requests. */
export const escapeMultipartName = (name: string) => name.replace(/["\r\n]/g, letter => encodeURIComponent(letter))
