/*
 * Reads route tables as syntax, without running them, and pairs each route's name with the file of
 * the component that it draws. One visitor handles each table: imports fill a map from local name
 * to path, and the properties of a `…Routes` object then look up their JSX tags in it. The map
 * starts empty for each table.
 */
import { globSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { sourceOf, Visitor } from '../check/sources'

export interface RouteSource {
  name: string
  /** The screen that it draws, or the table that says what it draws. */
  file: string
}

/** Every route, read from the areas' own tables. */
export function listRoutes(tables = 'src/**/routes.tsx'): RouteSource[] {
  const routes: RouteSource[] = []
  for (const path of globSync(tables).toSorted()) {
    const text = readFileSync(path, 'utf8')
    const files = new Map<string, string>()
    new Visitor({
      ImportDeclaration({ specifiers, source }) {
        if (!source.value.startsWith('.')) return
        // `..` takes off the table's own name: `./Bill` in `src/sell/routes.tsx` becomes
        // `src/sell/Bill.tsx`.
        const file = `${join(path, '..', source.value)}.tsx`
        for (const { local } of specifiers) files.set(local.name, file)
      },
      VariableDeclarator({ id, init }) {
        if (id.type !== 'Identifier' || !id.name.endsWith('Routes')) return
        if (init?.type !== 'ObjectExpression') return
        for (const property of init.properties) {
          if (property.type !== 'Property' || property.key.type !== 'Identifier') continue
          // Tags that are no relative import are passed over, so a wrapper from a package does not
          // hide the screen inside it.
          const drawn = text.slice(property.start, property.end).matchAll(/<([A-Z]\w+)/g)
          const file = drawn.map(([, name = '']) => files.get(name)).find(Boolean)
          routes.push({ name: property.key.name, file: file ?? path })
        }
      },
    }).visit(sourceOf(path, text).program)
  }
  return routes
}
