import { removeFromEngine, removeFromLanguage, removeListMethods } from '../hermesLacks'
import { outside } from './outside'

removeFromLanguage()
removeFromEngine()
removeListMethods(outside.fault)
// React Native brings its own.
Reflect.deleteProperty(globalThis, 'console')

const { TextDecoder, TextEncoder } = outside.node('node:util')
const { atob, btoa } = outside.node('node:buffer')

/** What Hermes has beyond the language. */
Object.assign(globalThis, {
  TextDecoder,
  TextEncoder: class {
    encode(text: string) {
      // Bytes from outside would be no Uint8Array in here.
      return new Uint8Array(new TextEncoder().encode(text))
    }
  },
  atob: (text: string) => atob(text),
  btoa: (text: string) => btoa(text),
  HermesInternal: {
    hasPromise: () => true,
    useEngineQueue: () => true,
    enablePromiseRejectionTracker() {},
    getRuntimeProperties: () => ({ 'OSS Release Version': '0.88' }),
  },
})
