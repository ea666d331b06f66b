/** Returns a heading and its paragraphs as HTML. The heading is a bold paragraph, as `createDocumentPdf` expects it. */
export const section = (heading: string, ...paragraphs: string[]) =>
  `<p><b>${heading}</b></p>${paragraphs.map(text => `<p>${text}</p>`).join('')}`

/** Returns a numbered list as HTML. */
export const numberedList = (...items: string[]) => `<ol>${items.map(item => `<li>${item}</li>`).join('')}</ol>`

/**
 * Returns an HTML table with two columns: a label and a value. Values may contain placeholders such as
 * "{{loanAmount}}", which the app replaces with the loan's figures.
 */
export const figuresTable = (rows: [label: string, value: string][]) =>
  `<table>${rows.map(([label, value]) => `<tr><td>${label}</td><td><b>${value}</b></td></tr>`).join('')}</table>`
