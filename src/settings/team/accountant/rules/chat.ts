import { indiaDay } from '#/billing/indiaDay'
/** The most characters of one message. */
export const CHAT_MAX = 2000
/** From here on the number of characters is shown. */
export const CHAT_WARN_AT = 1800

export const canSend = (text: string): boolean => text.trim() !== '' && text.length <= CHAT_MAX

export interface DayGroup<Message> {
  /** In India. */
  day: string
  items: Message[]
}

/** The oldest day first, and in it the oldest message. */
export function groupByDay<Message extends { createdAt: string }>(
  messages: readonly Message[],
): DayGroup<Message>[] {
  const groups: DayGroup<Message>[] = []
  const sorted = [...messages].sort((a, b) =>
    a.createdAt < b.createdAt ? -1 : a.createdAt > b.createdAt ? 1 : 0,
  )
  for (const message of sorted) {
    const day = indiaDay(message.createdAt)
    const last = groups.at(-1)
    if (last?.day === day) last.items.push(message)
    else groups.push({ day, items: [message] })
  }
  return groups
}

export const unreadOf = (unread: unknown): number => {
  const count = Number(unread)
  return count > 0 ? count : 0
}

export const unreadSum = (threads: readonly { unread: unknown }[]): number =>
  threads.reduce((sum, { unread }) => sum + unreadOf(unread), 0)
