/*
 * Puts the global `expo` object in place, with the base classes and the registry of modules that
 * the application looks into. Other files here extend SharedObject and call addExpoModule, which
 * wraps each module in a proxy before it enters the registry.
 */
import { outside } from './outside'

// What all of Expo's native modules build on.

type Listener = (...args: unknown[]) => void

class EventEmitter {
  readonly #listeners = new Map<string, Set<Listener>>()

  addListener(event: string, listener: Listener) {
    // Listeners form a set, so one that is added twice for an event is called once, and removing
    // it once is enough.
    const listeners = this.#listeners.get(event) ?? new Set()
    this.#listeners.set(event, listeners.add(listener))
    return { remove: () => listeners.delete(listener) }
  }
  removeListener(event: string, listener: Listener) {
    this.#listeners.get(event)?.delete(listener)
  }
  removeAllListeners(event: string) {
    this.#listeners.delete(event)
  }
  emit(event: string, ...args: unknown[]) {
    for (const listener of this.#listeners.get(event) ?? []) listener(...args)
  }
  listenerCount(event: string) {
    return this.#listeners.get(event)?.size ?? 0
  }
}
class NativeModule extends EventEmitter {}
export class SharedObject extends EventEmitter {
  release() {}
}
class SharedRef extends SharedObject {}

const modules: Record<string, object> = {}

Object.assign(globalThis, {
  expo: {
    EventEmitter,
    NativeModule,
    SharedObject,
    SharedRef,
    modules,
    uuidv4: outside.node('node:crypto').randomUUID,
    getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
  },
})

/** Asynchronous methods that are not written out do nothing. */
export function addExpoModule(name: string, methods: object = {}): void {
  // Private members are not found through a proxy, so the module itself stays `this`.
  const module = Object.assign(new NativeModule(), methods)
  modules[name] = new Proxy(module, {
    get(_module, method) {
      const value: unknown = Reflect.get(module, method)
      // Called on the proxy, these methods would have the proxy as `this` and throw on reading
      // #listeners, so they are bound to the module.
      if (typeof value === 'function' && method in EventEmitter.prototype) return value.bind(module)
      // Other missing names stay undefined, so that a check for an optional member finds it
      // absent. The name may be a symbol, hence String.
      if (value !== undefined || !String(method).endsWith('Async')) return value
      return async () => undefined
    },
  })
}
