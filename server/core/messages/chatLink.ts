import { waNumber } from '#/money/rules/waNumber'

const CHAT_URL = process.env.EXPO_PUBLIC_CHAT_URL ?? 'https://wa.me'

/** Opens the user's own WhatsApp with the message ready; without a number he picks the chat. */
export const chatLink = (phone: string | null | undefined, text: string): string =>
  `${CHAT_URL}/${waNumber(phone) ?? ''}?text=${encodeURIComponent(text)}`
