/** Loads the page anew; it begins in the hub. */
export function reopen(): void {
  const address = new URL(location.href);
  address.searchParams.delete('wall');
  location.replace(address.href);
}
