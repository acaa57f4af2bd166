/** A part of the application that a shop can do without. */
export interface ModuleEntry {
  key: string
  name: string
  description: string
  group: string
  isCore: boolean
  /** "planned" for what is not built yet. */
  status: string
  /** The modules that it needs. */
  dependencies: readonly string[]
  isEnabled: boolean
  /** For whom it is: "platform-admin" for what no shop may switch. */
  audience?: string
}

/** Those that a shop may switch. */
export const shopModules = (modules: readonly ModuleEntry[]): readonly ModuleEntry[] =>
  modules.filter(
    ({ key, isCore, audience }) =>
      !isCore && audience !== 'platform-admin' && key !== 'industry-plugins',
  )

const FIRST = 'loyalty'

/** By their headings, in the order of the server; what every shop asks for stands first. */
export function moduleGroups(
  modules: readonly ModuleEntry[],
  firstHeading: string,
): readonly (readonly [heading: string, modules: readonly ModuleEntry[]])[] {
  const groups = new Map<string, ModuleEntry[]>()
  const offered = shopModules(modules)
  for (const module of [
    ...offered.filter(({ key }) => key === FIRST),
    ...offered.filter(({ key }) => key !== FIRST),
  ]) {
    const heading = module.key === FIRST ? firstHeading : module.group
    groups.set(heading, [...(groups.get(heading) ?? []), module])
  }
  return [...groups]
}
