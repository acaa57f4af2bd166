import type { JSXChild, JSXElement } from 'oxc-parser'
import { engineFaults } from './engine'
import { at, type Source, Visitor } from './sources'

/** Where each number stands that a condition takes for a truth, as the linter reports it. */
export type NumberConditions = ReadonlyMap<string, readonly number[]>

const BOXES = new Set([
  'View',
  'ScrollView',
  'Pressable',
  'Modal',
  'SafeAreaView',
  'KeyboardAvoidingView',
  'TouchableOpacity',
  'TouchableWithoutFeedback',
  // Ours, which draws what it holds straight into its row.
  'ToggleLine',
])

function isText(child: JSXChild): boolean {
  if (child.type === 'JSXText') return child.value.trim() !== ''
  if (child.type !== 'JSXExpressionContainer') return false
  const { expression } = child
  if (expression.type === 'Literal') return ['string', 'number'].includes(typeof expression.value)
  if (expression.type === 'TemplateLiteral') return true
  return (
    expression.type === 'CallExpression' &&
    expression.callee.type === 'Identifier' &&
    /^trf?$/.test(expression.callee.name)
  )
}

/** The bundle has no `process`, only the build settings that were written into it by their full name. */
function processUses(source: Source): string[] {
  const faults: string[] = []
  new Visitor({
    MemberExpression({ object, start }) {
      if (object.type !== 'Identifier' || object.name !== 'process') return
      if (/^process\.env\.(EXPO_PUBLIC_\w+|NODE_ENV)\b/.test(source.text.slice(start))) return
      faults.push(`${at(source, start)} the phone has no process, only process.env.EXPO_PUBLIC_…`)
    },
  }).visit(source.program)
  return faults
}

/** What a browser takes and a phone stops at, such as text outside a Text, be it a 0 left over from `count && …`. */
export function checkPhone(sources: readonly Source[], numbers: NumberConditions): string[] {
  const faults: string[] = []
  for (const source of sources) {
    if (!/\.(web|node)\.tsx?$/.test(source.path)) {
      faults.push(...processUses(source), ...engineFaults(source))
    }
    if (!source.path.endsWith('.tsx')) continue
    const conditions = numbers.get(source.path) ?? []

    const visitChild = (child: JSXChild) => {
      if (child.type !== 'JSXExpressionContainer') return
      const { expression } = child
      if (expression.type !== 'LogicalExpression' || expression.operator !== '&&') return
      const { start, end } = expression.left
      if (conditions.some((offset) => offset >= start && offset < end)) {
        faults.push(
          `${at(source, start)} a 0 would be drawn here and stop the phone: compare it, as in {count > 0 && …}`,
        )
      }
    }
    const visitElement = (element: JSXElement) => {
      const { name } = element.openingElement
      const isBox = name.type === 'JSXIdentifier' && BOXES.has(name.name)
      for (const child of element.children) {
        visitChild(child)
        if (isBox && isText(child)) {
          faults.push(`${at(source, child.start)} text outside a Text stops the phone`)
        }
        if (child.type === 'JSXText' && /\p{L}{2}/u.test(child.value)) {
          faults.push(`${at(source, child.start)} text that does not pass tr()`)
        }
      }
    }
    new Visitor({
      JSXAttribute({ name, start }) {
        if (name.name !== 'accessibilityState') return
        faults.push(`${at(source, start)} a browser ignores accessibilityState: use aria-…`)
      },
      JSXElement: visitElement,
      JSXFragment: ({ children }) => children.forEach(visitChild),
    }).visit(source.program)
  }
  return faults
}
