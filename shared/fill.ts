/** Replaces what an element holds. Texts stay texts: nothing here is read as markup. */
export function fill(element: Element, ...content: (Node | string)[]): void {
  element.textContent = ''; // web views of 2020 have no `replaceChildren`
  element.append(...content);
}
