/** As browsers write the names of a form and its files. */
export const quote = (name: string) => name.replace(/["\r\n]/g, letter => encodeURIComponent(letter))
