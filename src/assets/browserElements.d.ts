/** The browser's own elements, with styles and labels as React Native has them. */
declare module 'react-native-web' {
  export function unstable_createElement(type: string, props: object): React.ReactElement
}
