// What the bundler takes besides TypeScript.
declare module '*.css';
declare module '*.html' {
  const text: string;
  export default text;
}
declare module '*.svg' {
  const text: string;
  export default text;
}
/** The picture itself, as a data address. */
declare module '*.inline.webp' {
  const address: string;
  export default address;
}
