/*
 * Turns the answers that areas declare under keys such as 'GET /invoices/{id}' into one sorted
 * list of routes. Each key is split into method and path; answers get the base path in front,
 * while pages keep their path as it stands. A malformed key, a missing right or two keys of the
 * same shape throw, so no partial list comes back.
 */
import type { Answer, Area, OpenAnswer } from './area'

interface Address {
  method: string
  path: string
}

export interface MemberRoute extends Address {
  open: false
  answer: Answer
  module: Area['module']
  /** What the log calls it, where the address says it badly. */
  deed: string | undefined
  costs: Area['costs']
}

export type Route = MemberRoute | (Address & { open: true; answer: OpenAnswer })

export const BASE = '/api/v1'

/** All routes, fixed names before `{placeholders}`: /invoices/preview is no invoice called preview. */
export function routesOf(areas: readonly Area[]): Route[] {
  const routes = areas.flatMap(({ answers, openAnswers, pages, module, deeds, costs }): Route[] => [
    ...Object.entries(answers).map(([at, answer]) => {
      // Types say so too, but not to what was put together while running.
      if (!answer.right) throw new Error(`${at} does not say who may ask it`)
      // The first deed that lists this key wins; undefined where none does.
      const deed = Object.keys(deeds).find((words) => deeds[words]?.includes(at))
      return { ...address(at, BASE), open: false, answer, module, deed, costs } as const
    }),
    ...Object.entries(openAnswers).map(
      ([at, answer]) => ({ ...address(at, BASE), open: true, answer }) as const,
    ),
    ...Object.entries(pages).map(
      ([at, answer]) => ({ ...address(at, ''), open: true, answer }) as const,
    ),
  ])
  const seen = new Set<string>()
  for (const { method, path } of routes) {
    // Placeholder names do not count: /bills/{id} and /bills/{number} both become
    // /api/v1/bills/{}, and clash under one method.
    const shape = `${method} ${path.replace(/\{\w+\}/g, '{}')}`
    if (seen.has(shape)) throw new Error(`Two areas answer ${method} ${path}`)
    seen.add(shape)
  }
  return [...routes].sort((a, b) => (sortKey(a.path) < sortKey(b.path) ? -1 : 1))
}

function address(at: string, base: string): Address {
  const [, method, path] = /^(GET|POST|PUT|PATCH|DELETE) (\/\S+)$/.exec(at) ?? []
  if (!method || !path) throw new Error(`Not a method and a path: ${at}`)
  return { method, path: base + path }
}

/**
 * '~' comes after letters and digits, so /invoices/preview sorts before /invoices/{id}.
 */
function sortKey(path: string): string {
  return path.replace(/\{\w+\}/g, '~')
}
