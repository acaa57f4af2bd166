import { globSync, readFileSync } from 'node:fs'
import { sourceOf, Visitor } from '../check/sources'

/** Every route by its name, read from the areas' own tables. */
export function listRoutes(tables = 'src/**/routes.tsx'): string[] {
  const routes: string[] = []
  for (const path of globSync(tables).toSorted()) {
    new Visitor({
      VariableDeclarator({ id, init }) {
        if (id.type !== 'Identifier' || !id.name.endsWith('Routes')) return
        if (init?.type !== 'ObjectExpression') return
        for (const property of init.properties) {
          if (property.type !== 'Property' || property.key.type !== 'Identifier') continue
          routes.push(property.key.name)
        }
      },
    }).visit(sourceOf(path, readFileSync(path, 'utf8')).program)
  }
  return routes
}
