/** What a quantity field keeps of a key. Without its comma 12,5 would be ten times as much: it stays, and is refused. */
export const quantityTyped = (text: string): string => text.replace(/[^\d.,-]/g, '')
