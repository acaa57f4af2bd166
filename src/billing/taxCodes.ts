/** The code of goods. */
export const HSN_RE = /^(\d{4}|\d{6}|\d{8})$/

/** The code of a service. */
export const SAC_RE = /^(\d{4}|\d{6})$/
