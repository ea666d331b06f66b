import { TypeScriptParser } from '@react-native/codegen/lib/parsers/typescript/parser'
import { Platform } from 'react-native'

// Checks the props of native views. A library describes them in a file, from which the build generates code that sets
// each prop. On Android this code ends the app if a value has another type: GeneratePropsJavaDelegate.js in
// @react-native/codegen.

/**
 * The descriptions of native views that get their props from the app as they are. Other views have a component that
 * converts them.
 */
const SPEC_FILES: Record<string, string> = {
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
const typesByView = new Map<string, Map<string, string | undefined>>()

function typesOf(view: string) {
  let types = typesByView.get(view)
  if (types) return types
  const { modules } = new TypeScriptParser().parseFile(require.resolve(SPEC_FILES[view]!))
  const { components } = Object.values(modules)[0] as unknown as Description
  types = new Map(components[view]!.props.map(({ name, typeAnnotation }) => [name, TYPES[typeAnnotation.type]]))
  typesByView.set(view, types)
  return types
}

/**
 * Throws an error if a prop needs a boolean, a number or a text and has a value of another type, because Android would
 * end the app. A missing value is allowed. Only checks the views in `SPEC_FILES`. Does nothing on iOS.
 */
export function checkNativeProps(viewName: string, props: object | null) {
  if (Platform.OS !== 'android' || !(viewName in SPEC_FILES)) return
  for (const [name, value] of Object.entries(props ?? {})) {
    const type = typesOf(viewName).get(name)
    if (type && value !== null && value !== undefined && typeof value !== type)
      throw new TypeError(`Android ends the app: ${name} of ${viewName} is no ${type}`)
  }
}
