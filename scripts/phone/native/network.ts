/*
 * Carries the application's requests to `outside.ask` and offers the answer in the shape of Expo's
 * native fetch classes. A request is built around a response object that stays empty until start
 * has its answer. Failures pass through fromOutside, so that they arrive as errors of this engine.
 */
import { addExpoModule, SharedObject } from './expo'
import { fromOutside, outside } from './outside'

// The network: one server answers, whatever address was asked.

class NativeResponse extends SharedObject {
  answer?: Response

  /**
   * Everything that reads the response comes through here, so reading before start has resolved
   * throws.
   */
  get #answer(): Response {
    if (!this.answer) throw new Error('The server has not answered yet')
    return this.answer
  }
  get status() {
    return this.#answer.status
  }
  get statusText() {
    return this.#answer.statusText
  }
  get url() {
    return this.#answer.url
  }
  get redirected() {
    return this.#answer.redirected
  }
  get _rawHeaders() {
    return Array.from(this.#answer.headers, ([name, value]) => [name, value])
  }
  text() {
    return fromOutside(() => this.#answer.text())
  }
  arrayBuffer() {
    // The copy is made with this engine's Uint8Array, so the buffer belongs to this engine too.
    return fromOutside(async () => Uint8Array.from(await this.#answer.bytes()).buffer)
  }
}

class NativeRequest extends SharedObject {
  readonly response: NativeResponse
  cancel = () => {}

  constructor(response: NativeResponse) {
    super()
    this.response = response
  }
  start(url: string, { method, headers }: RequestInit, body?: BodyInit) {
    return new Promise<void>((resolve, reject) => {
      // Before start, cancelling does nothing. Afterwards it rejects the promise, unless that has
      // already settled; the question itself is not called back.
      this.cancel = () => reject(new Error('The request was cancelled'))
      const ask = async () => {
        // The answer is stored before the promise resolves, so whoever awaited start can read the
        // response at once.
        this.response.answer = await outside.ask(url, { method, headers, body })
      }
      fromOutside(ask).then(resolve, reject)
    })
  }
}

addExpoModule('ExpoFetchModule', { NativeRequest, NativeResponse })
addExpoModule('ExpoNetwork', {
  getNetworkStateAsync: async () => ({
    type: 'WIFI',
    isConnected: true,
    isInternetReachable: true,
  }),
})
