/** The most characters of one message. */
export const CHAT_MAX = 2000
/** From here on the number of characters is shown. */
export const CHAT_WARN_AT = 1800

export const canSend = (text: string): boolean => text.trim() !== '' && text.length <= CHAT_MAX

export interface DayGroup<Message> {
  /** In the phone's own time zone. */
  day: string
  items: Message[]
}

const twoDigits = (n: number): string => String(n).padStart(2, '0')

function dayOf(iso: string): string {
  const date = new Date(iso)
  return `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`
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
    const day = dayOf(message.createdAt)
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
