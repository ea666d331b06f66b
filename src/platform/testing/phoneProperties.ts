import { TypeScriptParser } from '@react-native/codegen/lib/parsers/typescript/parser'
import { Platform } from 'react-native'

// Libraries describe their views in files from which a build makes what sets each property. On Android that takes a value
// of another type for an error of the app's, and ends it: GeneratePropsJavaDelegate.js in @react-native/codegen.

/** Views to which the app hands properties that no script of the library turns into others. */
const DESCRIBED: Record<string, string> = {
  RNCWebView: 'react-native-webview/src/RNCWebViewNativeComponent.ts',
  LottieAnimationView: 'lottie-react-native/src/specs/LottieAnimationViewNativeComponent.ts',
}
const TYPES: Record<string, string> = {
  BooleanTypeAnnotation: 'boolean',
  DoubleTypeAnnotation: 'number',
  FloatTypeAnnotation: 'number',
  Int32TypeAnnotation: 'number',
  StringTypeAnnotation: 'string',
  StringEnumTypeAnnotation: 'string',
}

type Description = { components: Record<string, { props: { name: string; typeAnnotation: { type: string } }[] }> }
const known = new Map<string, Map<string, string | undefined>>()

function typesOf(view: string) {
  let types = known.get(view)
  if (types) return types
  const { modules } = new TypeScriptParser().parseFile(require.resolve(DESCRIBED[view]!))
  const { components } = Object.values(modules)[0] as unknown as Description
  types = new Map(components[view]!.props.map(({ name, typeAnnotation }) => [name, TYPES[typeAnnotation.type]]))
  known.set(view, types)
  return types
}

export function checkProperties(view: string, properties: object | null) {
  if (Platform.OS !== 'android' || !(view in DESCRIBED)) return
  for (const [name, value] of Object.entries(properties ?? {})) {
    const type = typesOf(view).get(name)
    if (type && value !== null && value !== undefined && typeof value !== type)
      throw new TypeError(`Android ends the app: ${name} of ${view} is no ${type}`)
  }
}
