/** By which the shop's own people get alerts. */
export const ALERT_CHANNELS = ['in_app', 'email', 'whatsapp', 'sms'] as const
export const DIGEST_CADENCES = ['off', 'daily', 'weekly'] as const
/** On which a customer agrees to be reminded, or says no. */
export const CONSENT_CHANNELS = ['whatsapp', 'sms', 'email'] as const
