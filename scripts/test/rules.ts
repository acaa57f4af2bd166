import { vi } from 'vitest'
import { removeFromLanguage, removeListMethods } from '../phone/hermesLacks'

// What a rule takes from Node and a phone has not would stop every phone.
removeFromLanguage()
removeListMethods((error, method) => {
  const [, , caller = ''] = String(error.stack).split('\n')
  // The server and Node itself run on no phone.
  if (/[\\/]src[\\/]/.test(caller)) throw error
  return method
})

// Test files share a process, which is fast; with shared modules, what one has loaded another could
// not mock, and what one left in a store another would find.
vi.resetModules()
