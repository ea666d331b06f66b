/*
 * Checks two rules about the source tree by reading its files as text and syntax trees: a `.web`
 * file has to match its counterpart for phones, and values exported from `platform` have to be
 * mentioned elsewhere. Both tests start from the same list of paths relative to `src`, and both
 * rely on `exportsOf` for the names.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import ts from 'typescript'

const src = join(__dirname, '..')
const files = readdirSync(src, { recursive: true, encoding: 'utf8' }).filter(file => /\.tsx?$/.test(file))
const withoutEnding = (file: string) => file.replace(/(\.web)?\.tsx?$/, '')

/** Returns the names that a file exports: all, and separately those that aren't types. */
function exportsOf(file: string) {
  const values: string[] = []
  const types: string[] = []
  // The last argument links each node to its parent. `getText()` needs these links to find the
  // source text.
  const source = ts.createSourceFile(file, readFileSync(join(src, file), 'utf8'), ts.ScriptTarget.Latest, true)
  for (const statement of source.statements) {
    if (ts.isExportDeclaration(statement)) {
      if (!statement.exportClause || !ts.isNamedExports(statement.exportClause)) throw new Error(`Name them: ${file}`)
      for (const { name, isTypeOnly } of statement.exportClause.elements) {
        ;(statement.isTypeOnly || isTypeOnly ? types : values).push(name.text)
      }
    } else if (/^export /.test(statement.getText())) {
      // `getText()` leaves out the comment above a statement, so a documented export still starts
      // with `export`. One statement can declare several variables, hence the spread.
      if (ts.isVariableStatement(statement)) {
        values.push(...statement.declarationList.declarations.map(({ name }) => name.getText()))
      } else if (ts.isFunctionDeclaration(statement) || ts.isClassDeclaration(statement)) {
        values.push(statement.name!.text)
      } else if (ts.isTypeAliasDeclaration(statement) || ts.isInterfaceDeclaration(statement)) {
        types.push(statement.name.text)
      }
    }
  }
  return { values, all: [...values, ...types] }
}

test('each .web file exports the same names as the file for phones', () => {
  const faults = files
    .filter(file => file.includes('.web.') && !file.includes('.test.'))
    .flatMap(webFile => {
      // If there is no counterpart, `find` gives undefined and `join` throws, so a `.web` file
      // that stands alone fails the test too.
      const phone = exportsOf(files.find(file => file !== webFile && withoutEnding(file) === withoutEnding(webFile))!)
      const browser = exportsOf(webFile)
      return [
        ...phone.values.filter(name => !browser.values.includes(name)).map(name => `${webFile} lacks ${name}`),
        ...browser.values.filter(name => !phone.all.includes(name)).map(name => `only ${webFile} has ${name}`),
      ]
    })
  expect(faults).toEqual([])
})

test('every export of src/platform is used, so no provider for phones is missing', () => {
  // Lines that start as comments are blanked, or a mere mention in a comment would count as a use.
  // Tests don't count as users either.
  const code = files
    .filter(file => !/\.test\.|testing\//.test(file))
    .map(file => ({
      name: withoutEnding(file),
      text: readFileSync(join(src, file), 'utf8').replace(/^\s*(\/\/|\/?\*).*/gm, ''),
    }))
  const unused = files
    .filter(file => file.startsWith('platform') && !/\.(test|web|d)\.|testing|simulated/.test(file))
    .flatMap(file =>
      exportsOf(file).values.filter(value => {
        // Whole words only: `phone` isn't found in `phones`.
        const isUsed = new RegExp(`\\b${value}\\b`)
        return !code.some(({ name, text }) => name !== withoutEnding(file) && isUsed.test(text))
      }),
    )
  expect(unused).toEqual([])
})
