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
}
