// A bundle is one of the two applications: what only the other one opens stays out of it.
const { parseSync, Visitor } = require('oxc-parser')
const { routeAllowed } = require('../../src/shell/counterRoutes.ts')

/** What a condition comes to, as far as the mode alone decides it. */
function outcome(test, mode) {
  const { type, left, operator, right } = test
  if (type === 'LogicalExpression' && operator === '&&') {
    return outcome(left, mode) === false || outcome(right, mode) === false ? false : null
  }
  if (type !== 'BinaryExpression' || left.name !== 'APP_MODE') return null
  if (operator === '===') return right.value === mode
  return operator === '!==' ? right.value !== mode : null
}

/**
 * The source of a module as this application needs it: without the screens of routes that it never
 * opens, and without branches that it never takes. The bundler drops imports that nobody uses then.
 */
exports.forOneApplication = (code, filename, mode) => {
  const hasRoutes = filename.endsWith('/routes.tsx')
  if (!hasRoutes && !code.includes('APP_MODE')) return code

  const changes = []
  const replace = ({ start, end }, text) => {
    // A crash report still names the right line.
    const lines = code.slice(start, end).replace(/[^\n]/g, '')
    changes.push({ start, end, text: text + lines })
  }
  const choose = (node, test, yes, no) => {
    const isTaken = outcome(test, mode)
    if (isTaken === null) return
    const branch = isTaken ? yes : no
    if (branch) {
      replace({ start: node.start, end: branch.start }, '(')
      replace({ start: branch.end, end: node.end }, ')')
    } else replace(node, 'false')
  }
  new Visitor({
    ConditionalExpression: (node) => choose(node, node.test, node.consequent, node.alternate),
    LogicalExpression(node) {
      if (node.operator === '&&') choose(node, node.left, node.right, null)
    },
    VariableDeclarator({ id, init }) {
      if (!hasRoutes || !id.name?.endsWith('Routes') || init?.type !== 'ObjectExpression') return
      for (const { key, value } of init.properties) {
        if (key && !routeAllowed(mode, key.name ?? key.value)) replace(value, '() => null')
      }
    },
  }).visit(parseSync(filename, code).program)

  let [result, at] = ['', 0]
  for (const { start, end, text } of changes.toSorted((a, b) => a.start - b.start)) {
    // What stands inside of something left out went with it.
    if (start < at) continue
    result += code.slice(at, start) + text
    at = end
  }
  return result + code.slice(at)
}
