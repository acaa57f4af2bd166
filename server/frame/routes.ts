import type { Area, Call, OpenCall } from './area'

interface Address {
  method: string
  path: string
}

export type Route = Address &
  (
    | { open: false; answer: (call: Call) => unknown }
    | { open: true; answer: (call: OpenCall) => unknown }
  )

/** All routes, fixed names before `{placeholders}`: /invoices/preview is no invoice called preview. */
export function routesOf(areas: Area[]): Route[] {
  const routes = areas.flatMap(({ answers, openAnswers }): Route[] => [
    ...Object.entries(answers).map(
      ([at, answer]) => ({ ...address(at), open: false, answer }) as const,
    ),
    ...Object.entries(openAnswers).map(
      ([at, answer]) => ({ ...address(at), open: true, answer }) as const,
    ),
  ])
  const seen = new Set<string>()
  for (const { method, path } of routes) {
    const shape = `${method} ${path.replace(/\{\w+\}/g, '{}')}`
    if (seen.has(shape)) throw new Error(`Two areas answer ${method} ${path}`)
    seen.add(shape)
  }
  return [...routes].sort((a, b) => (sortKey(a.path) < sortKey(b.path) ? -1 : 1))
}

function address(at: string): Address {
  const [, method, path] = /^(GET|POST|PUT|PATCH|DELETE) (\/\S+)$/.exec(at) ?? []
  if (!method || !path) throw new Error(`Not a method and a path: ${at}`)
  return { method, path }
}

function sortKey(path: string): string {
  return path.replace(/\{\w+\}/g, '~')
}
