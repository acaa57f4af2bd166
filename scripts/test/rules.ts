import { vi } from 'vitest'
import './saidInGujarati'
import './serverDay'
import { removeFromLanguage, removeListMethods } from '../phone/hermesLacks'

// What a rule takes from Node and a phone has not would stop every phone.
removeFromLanguage()
removeListMethods((error, method) => {
  // The server and Node itself run on no phone.
  if (/[\\/]src[\\/]/.test(fileOfCaller())) throw error
  return method
})

/** Who asks for the method. The server sorts often, and a whole stack with its lines takes long to write. */
function fileOfCaller(): string {
  const own = Object.getOwnPropertyDescriptor(Error, 'prepareStackTrace')
  Error.prepareStackTrace = (_, [, , , caller]) => caller?.getFileName() ?? ''
  const at: { stack?: string } = {}
  Error.captureStackTrace(at)
  const { stack = '' } = at
  if (own) Object.defineProperty(Error, 'prepareStackTrace', own)
  else Reflect.deleteProperty(Error, 'prepareStackTrace')
  return stack
}

// Test files share a process, which is fast; with shared modules, what one has loaded another could
// not mock, and what one left in a store another would find. Nor does the next one ask a server that was made up.
vi.resetModules()
vi.unstubAllGlobals()
