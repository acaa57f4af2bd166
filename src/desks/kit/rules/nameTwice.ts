import { trk } from '#/i18n/tr'

const plain = (name: string): string => name.trim().toLowerCase()

/** The first name that stands in a list a second time. What is found by its name may not share it. */
export function nameTwice(list: readonly { name: string }[]): string | undefined {
  const seen = new Set<string>()
  return list.find(({ name }) => {
    const isKnown = seen.has(plain(name))
    seen.add(plain(name))
    return isKnown
  })?.name
}

export const TWICE = trk('{0} is there twice. Give each its own name.')
