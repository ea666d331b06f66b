/** Returns a heading and its paragraphs as HTML. `createDocumentPdf` recognises this format. */
export const section = (heading: string, ...paragraphs: string[]) =>
  `<p><b>${heading}</b></p>${paragraphs.map(text => `<p>${text}</p>`).join('')}`

/** Returns a numbered list as HTML. */
export const numberedList = (...items: string[]) => `<ol>${items.map(item => `<li>${item}</li>`).join('')}</ol>`

/** Returns a table as HTML. Each row has a label and a placeholder such as "{{loanAmount}}", which the app fills in. */
export const figuresTable = (rows: [name: string, field: string][]) =>
  `<table>${rows.map(([name, field]) => `<tr><td>${name}</td><td><b>${field}</b></td></tr>`).join('')}</table>`
