/*
 * Parses the sources under `src` without running them and compares what they export. `exportsOf`
 * sorts the exported names of one file into values and types. The first test uses it to hold each
 * `.web` file against its counterpart for phones, and the second to look for the values of
 * `platform` in the rest of the code. Both collect the offending names in a list that has to be
 * empty, so a failure shows all of them at once.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import ts from 'typescript'

const src = join(__dirname, '..')
const files = readdirSync(src, { recursive: true, encoding: 'utf8' }).filter(file => /\.tsx?$/.test(file))
/**
 * Gives both versions one name: `platform/wakeLock.ts` and `platform/wakeLock.web.ts` both become
 * `platform/wakeLock`.
 */
const withoutEnding = (file: string) => file.replace(/(\.web)?\.tsx?$/, '')

/** What other files can import: all names, and those among them that are more than a type. */
function exportsOf(file: string) {
  const values: string[] = []
  const types: string[] = []
  const source = ts.createSourceFile(file, readFileSync(join(src, file), 'utf8'), ts.ScriptTarget.Latest, true)
  for (const statement of source.statements) {
    if (ts.isExportDeclaration(statement)) {
      // `export *` doesn't say which names it passes on, and only this one file is parsed. So it
      // fails the test instead of hiding names from it.
      if (!statement.exportClause || !ts.isNamedExports(statement.exportClause)) throw new Error(`Name them: ${file}`)
      for (const { name, isTypeOnly } of statement.exportClause.elements) {
        ;(statement.isTypeOnly || isTypeOnly ? types : values).push(name.text)
      }
    } else if (/^export /.test(statement.getText())) {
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

test('the browser is offered what phones are, under the same names', () => {
  const faults = files
    .filter(file => file.includes('.web.') && !file.includes('.test.'))
    .flatMap(twin => {
      const own = exportsOf(files.find(file => file !== twin && withoutEnding(file) === withoutEnding(twin))!)
      const browser = exportsOf(twin)
      // Types can't be missed at run time, so only values count as lacking: `transfer.web.ts`
      // exports just `sendMultipart`, and the three types of `transfer.ts` cause no fault.
      return [
        ...own.values.filter(name => !browser.values.includes(name)).map(name => `${twin} lacks ${name}`),
        ...browser.values.filter(name => !own.all.includes(name)).map(name => `only ${twin} has ${name}`),
      ]
    })
  expect(faults).toEqual([])
})

test('what the phone offers is used: a part that nobody mounts is missed on phones only', () => {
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
        const isUsed = new RegExp(`\\b${value}\\b`)
        // Both versions of a file share a name here, so `captureView` in `viewCapture.web.ts`
        // doesn't count as a use of `viewCapture.ts`.
        return !code.some(({ name, text }) => name !== withoutEnding(file) && isUsed.test(text))
      }),
    )
  expect(unused).toEqual([])
})
