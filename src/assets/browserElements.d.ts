/** Creates an element of the browser, with styles and labels as in React Native. */
declare module 'react-native-web' {
  export function unstable_createElement(type: string, props: object): React.ReactElement
}
