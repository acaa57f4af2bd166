const UUID = /^[0-9a-f]{8}-[0-9a-f]{4}-[0-9a-f]{4}-[0-9a-f]{4}-[0-9a-f]{12}$/i

/** A customer that the server does not know yet can have had no eye test there. */
export const isServerId = (id: string | null): id is string => id !== null && UUID.test(id)
