/**
 * Lets TypeScript accept imports of font files, typing their default export as a number.
 */
declare module '*.ttf' {
  const face: number
  export default face
}
