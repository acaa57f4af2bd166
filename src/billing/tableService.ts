/** The code under which a dish served at a table is billed: it is a service, not goods. */
export const TABLE_SERVICE_SAC = '996331'
