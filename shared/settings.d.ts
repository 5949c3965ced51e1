// The build puts its settings in the place of these names. Pages are checked without Node's types, so that
// nothing else of Node slips into them.
declare const process: { readonly env: Readonly<Record<'HOME_SERVER' | 'PUBLIC_SITE', string | undefined>> };
