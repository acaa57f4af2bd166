type Hear = (view: unknown, event: string, payload: object) => void

/** What React takes events from, and asks how soon it has to draw what the present one did. */
interface Screen {
  registerEventHandler: (hear: Hear) => void
  unstable_getCurrentEventPriority: () => number
  unstable_DiscreteEventPriority: number
}

interface Heard {
  view: unknown
  event: string
  payload: object
}

const DONE_BY_HAND =
  /^top(Touch(Start|End)|Click|Change|SubmitEditing|EndEditing|Focus|Blur|RequestClose)$/

const isTyping = ({ event, view }: Heard, before: Heard): boolean =>
  event === 'topChange' && before.event === 'topChange' && view === before.view

/**
 * What is typed and pressed while the phone is busy comes all at once afterwards, and React draws only after the
 * last of it. "Save" would take an amount without its last digit, and of two digits that are tapped the first would
 * be lost. So each waits until what was done before it is drawn; the letters of one word need not.
 */
export function takeTouchesInTurn(): void {
  const waiting: Heard[] = []
  /** What was done by hand last, until that is drawn. */
  let undrawn: Heard | null = null
  let isDue = false
  let isByHand = false
  let hear: Hear = () => {}

  const mustWait = (heard: Heard): boolean =>
    undrawn !== null && DONE_BY_HAND.test(heard.event) && !isTyping(heard, undrawn)

  function give(heard: Heard): void {
    isByHand = DONE_BY_HAND.test(heard.event)
    if (isByHand) {
      undrawn = heard
      goOnOnceDrawn()
    }
    try {
      hear(heard.view, heard.event, heard.payload)
    } finally {
      isByHand = false
    }
  }

  /** React draws in a microtask, which it asks for while it handles the event. */
  function goOnOnceDrawn(): void {
    if (isDue) return
    isDue = true
    queueMicrotask(() => queueMicrotask(goOn))
  }

  function goOn(): void {
    isDue = false
    undrawn = null
    try {
      for (let [next] = waiting; next && !mustWait(next); [next] = waiting) {
        waiting.shift()
        give(next)
      }
    } finally {
      if (waiting.length > 0) goOnOnceDrawn()
    }
  }

  try {
    // React takes it up when it draws for the first time.
    const own: { fabricUIManager: Screen } = require('react-native/react-private-interface')
    const screen = own.fabricUIManager
    const {
      registerEventHandler,
      unstable_getCurrentEventPriority,
      unstable_DiscreteEventPriority,
    } = screen
    const registerInTurn = (handler: Hear) => {
      hear = handler
      registerEventHandler((view, event, payload) => {
        const heard = { view, event, payload }
        if (waiting.length > 0 || mustWait(heard)) waiting.push(heard)
        else give(heard)
      })
    }
    // Anything less urgent would be drawn after the next touch.
    const priority = () =>
      isByHand ? unstable_DiscreteEventPriority : unstable_getCurrentEventPriority()
    Object.defineProperties(screen, {
      registerEventHandler: { value: registerInTurn },
      unstable_getCurrentEventPriority: { value: priority },
    })
  } catch {
    // A till that loses a digit when it is busy is better than none.
  }
}
