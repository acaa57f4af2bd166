/** Characters. */
export const SUBJECT_MAX = 140
/**
 * createTicket and replyToTicket do not check it before they send.
 */
export const MESSAGE_MAX = 4000
