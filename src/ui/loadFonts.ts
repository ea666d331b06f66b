// Phones have the fonts in the app's own package.
export {}
