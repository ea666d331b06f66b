/** A heading and its paragraphs. */
export const section = (heading: string, ...paragraphs: string[]) =>
  `<p><b>${heading}</b></p>${paragraphs.map(text => `<p>${text}</p>`).join('')}`

export const numberedList = (...items: string[]) => `<ol>${items.map(item => `<li>${item}</li>`).join('')}</ol>`

/** Names on the left, the loan's figures on the right. The app fills what stands in double braces. */
export const figuresTable = (rows: [name: string, field: string][]) =>
  `<table>${rows.map(([name, field]) => `<tr><td>${name}</td><td><b>${field}</b></td></tr>`).join('')}</table>`
