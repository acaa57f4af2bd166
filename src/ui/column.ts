/** What a person reads lies in one column: on a tablet, a label stands near its amount. */
export const column = { width: '100%', maxWidth: 680, alignSelf: 'center' } as const
