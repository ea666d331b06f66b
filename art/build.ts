/*
 * Writes the catalogue of drawings into the app's assets: icons and pictures as TypeScript
 * modules, animations as Lottie JSON. `generateAssets` does the whole conversion in memory and
 * returns a map from path to content. `build` then makes the folders match that map, and leaves
 * files alone whose content is unchanged.
 */
import { mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { catalogue } from './catalogue'
import { toLottie } from './drawing/lottie'
import { getDecimals, toSvgMarks, type SvgMark } from './drawing/svg'
import type { Icon } from './icons'
import type { Picture } from './picture'

const ASSETS = join(__dirname, '../src/assets')
const FOLDERS = ['icons', 'pictures', 'animations']

/** Returns the content of all icons, pictures and animations, by their path in `src/assets`. Writes no files. */
export function generateAssets(): Map<string, string> {
  const each = <T>(folder: string, ending: string, list: Record<string, T>, write: (name: string, one: T) => string) =>
    Object.entries(list).map(([name, one]) => [`${folder}/${name}.${ending}`, write(name, one)] as const)
  return new Map([
    ...each('icons', 'ts', named('Icon', catalogue.icons), iconFile),
    ...each('pictures', 'ts', catalogue.pictures, pictureFile),
    ...each('animations', 'json', catalogue.animations, (_, animation) => JSON.stringify(toLottie(animation)) + '\n'),
  ])
}

/**
 * Icon names get their ending here, before `each` uses them, so that the file and its exported
 * constant have the same name.
 */
const named = <T>(ending: string, list: Record<string, T>) =>
  Object.fromEntries(Object.entries(list).map(([name, one]) => [name + ending, one]))

const iconFile = (name: string, { size, parts }: Icon) => component('icon', name, `${size}`, toSvgMarks(parts, 2))

const pictureFile = (name: string, { width, height, parts, fit }: Picture) =>
  component('picture', name, `[${width}, ${height}]`, toSvgMarks(parts, getDecimals(width)), fit)

function component(kind: 'icon' | 'picture', name: string, box: string, marks: SvgMark[], fit?: string) {
  const text = (value: unknown) => (typeof value === 'string' ? `'${value}'` : value)
  const row = (mark: SvgMark) =>
    `  { ${Object.entries(mark)
      .map(([key, value]) => `${key}: ${text(value)}`)
      .join(', ')} },`
  return `// Drawn by art/build.ts: change the drawing there.
import { ${kind} } from '../drawing'

export const ${name} = /* @__PURE__ */ ${kind}('${name}', ${box}, [
${marks.map(row).join('\n')}
]${fit ? `, '${fit}'` : ''})
`
}

function build() {
  const files = generateAssets()
  for (const folder of FOLDERS) {
    mkdirSync(join(ASSETS, folder), { recursive: true })
    for (const name of readdirSync(join(ASSETS, folder))) {
      // The folders belong to the build: whatever is not in the map is deleted, so a file added by
      // hand does not survive. This also removes the old file after a drawing is renamed.
      if (!files.has(`${folder}/${name}`)) rmSync(join(ASSETS, folder, name))
    }
  }
  let written = 0
  for (const [path, content] of files) {
    const target = join(ASSETS, path)
    if (read(target) === content) continue
    mkdirSync(dirname(target), { recursive: true })
    writeFileSync(target, content)
    written++
  }
  console.log(`${files.size} files, ${written} changed`)
}

function read(path: string) {
  try {
    return readFileSync(path, 'utf8')
  } catch {
    // A file that can't be read counts as missing. Undefined never equals the content, so `build`
    // writes it.
    return undefined
  }
}

// Builds only when run directly, so that an import can call `generateAssets` without touching the
// disk. It has to stay below the constants above, which the build uses.
if (require.main === module) build()
