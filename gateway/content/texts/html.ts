/** Returns a heading and its paragraphs as HTML, in a format that `createDocumentPdf` can read. */
export const section = (heading: string, ...paragraphs: string[]) =>
  `<p><b>${heading}</b></p>${paragraphs.map(text => `<p>${text}</p>`).join('')}`

/** Returns a numbered list as HTML. */
export const numberedList = (...items: string[]) => `<ol>${items.map(item => `<li>${item}</li>`).join('')}</ol>`

/**
 * Returns an HTML table with two columns: a label and a placeholder. Write placeholders with their braces, such as
 * "{{loanAmount}}". The app replaces them with the loan's figures.
 */
export const figuresTable = (rows: [label: string, placeholder: string][]) =>
  `<table>${rows.map(([label, placeholder]) => `<tr><td>${label}</td><td><b>${placeholder}</b></td></tr>`).join('')}</table>`
