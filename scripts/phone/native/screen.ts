import { outside } from './outside'
import { later, now, views } from './reactNative'

// The screen: React hands over a tree of views, and hears of what the fingers do.

/** React's own record of what it drew; the components around it are found through `return`. */
type Fiber = {
  type?: { name?: string } | string | null
  return: Fiber | null
  memoizedProps?: Record<string, unknown> | null
}
type Props = Record<string, unknown> & { accessibilityState?: { disabled?: boolean } }
export type View = {
  tag: number
  name: string
  props: Props
  handle: Fiber
  children: readonly View[]
}
type Drawn = View & { children: View[] }
type Tell = (...numbers: number[]) => void

let tellReact: (handle: Fiber, event: string, payload: object) => void = () => {}
const roots = new Map<number, View[]>()
const laidOut = new Set<number>()
let focused: number | undefined

const changed = (old: View, props: Props = {}, children: readonly View[] = []): Drawn => ({
  ...old,
  props: { ...old.props, ...props },
  children: [...children],
})

/** Nothing is measured: a list fills the screen, any other view is a row as wide as the phone. */
const ROW = 48
function frameOf({ name, props }: View) {
  const isLarge = props['flex'] === 1 || /Scroll|Modal/.test(name)
  return { x: 0, y: 0, width: outside.width, height: isLarge ? outside.height : ROW }
}
function measure(view: View, tell: Tell) {
  const { x, y, width, height } = frameOf(view)
  tell(x, y, width, height, x, y)
}

function send(to: View, event: string, payload: object = {}) {
  tellReact(to.handle, event, { target: to.tag, timeStamp: now(), ...payload })
}

function focus(view: View) {
  if (focused === view.tag) return
  blur()
  focused = view.tag
  send(view, 'topFocus')
}

function blur() {
  const left = all().find(({ tag }) => tag === focused)
  focused = undefined
  if (left) send(left, 'topBlur')
}

function layOut(views: readonly View[]) {
  for (const each of views) {
    layOut(each.children)
    if (laidOut.has(each.tag)) continue
    laidOut.add(each.tag)
    if (each.props['onLayout']) send(each, 'topLayout', { layout: frameOf(each) })
    if (each.props['autoFocus']) focus(each)
    if (each.name === 'RNCSafeAreaProvider') {
      const frame = { x: 0, y: 0, width: outside.width, height: outside.height }
      send(each, 'topInsetsChange', { insets: { top: 30, right: 0, bottom: 24, left: 0 }, frame })
    }
  }
}

function* around(fiber: Fiber): Generator<Fiber> {
  for (let at: Fiber | null = fiber; at; at = at.return) yield at
}

function componentsAround(fiber: Fiber): string {
  const names = Array.from(around(fiber), ({ type }) => (typeof type === 'object' ? '' : type))
    .map((type) => (typeof type === 'function' ? (type as { name: string }).name : ''))
    .filter((name) => name && name !== 'View')
  return Array.from(new Set(names)).slice(0, 5).join(' in ')
}

Object.assign(globalThis, {
  nativeFabricUIManager: {
    createNode: (
      tag: number,
      name: string,
      _root: number,
      props: Props | null,
      handle: Fiber,
    ): View => ({ tag, name, props: props ?? {}, handle, children: [] }),
    cloneNode: (old: View) => changed(old, {}, old.children),
    cloneNodeWithNewProps: (old: View, props: Props) => changed(old, props, old.children),
    // The new children are appended one by one.
    cloneNodeWithNewChildren: (old: View) => changed(old),
    cloneNodeWithNewChildrenAndProps: (old: View, props: Props) => changed(old, props),
    createChildSet: (): View[] => [],
    appendChild(parent: Drawn, child: View) {
      if (child.name === 'RCTRawText' && !parent.name.includes('Text')) {
        const text = String(child.props['text'])
        outside.fault(`Text outside a Text: "${text}" in ${componentsAround(child.handle)}`)
      }
      parent.children.push(child)
      return parent
    },
    appendChildToSet: (children: View[], child: View) => children.push(child),
    completeRoot(root: number, children: View[]) {
      roots.set(root, children)
      later(() => layOut(roots.get(root) ?? []))
    },
    registerEventHandler(handler: typeof tellReact) {
      tellReact = handler
    },
    measure,
    measureInWindow: measure,
    measureLayout: (view: View, _relativeTo: View, _fail: unknown, tell: Tell) =>
      measure(view, tell),
    dispatchCommand(view: View, command: string) {
      if (command === 'focus') later(() => focus(view))
      if (command === 'blur' && focused === view.tag) later(blur)
    },
    sendAccessibilityEvent() {},
    setIsJSResponder() {},
    setNativeProps() {},
    findNodeAtPoint: (_in: unknown, _x: number, _y: number, tell: (view: null) => void) =>
      tell(null),
    unstable_DefaultEventPriority: 32,
    unstable_DiscreteEventPriority: 2,
    unstable_ContinuousEventPriority: 8,
    unstable_IdleEventPriority: 268435456,
    unstable_getCurrentEventPriority: () => 2,
  },
})

/** The view and all that is in it, from the back to the front. */
function* within(view: View): Generator<View> {
  yield view
  for (const child of view.children) yield* within(child)
}
const all = (): View[] =>
  Array.from(roots.values())
    .flat()
    .flatMap((root) => Array.from(within(root)))

// By it a touch reaches what lies around the view.
views['getParentNode'] = ({ tag }: View) =>
  all().find(({ children }) => children.some((child) => child.tag === tag))?.handle

const textOf = ({ name, props, children }: View): string =>
  name === 'RCTRawText' ? String(props['text']) : children.map(textOf).join('')
views['getTextContent'] = textOf
const textsIn = (views: readonly View[]) =>
  views.filter(({ name }) => name === 'RCTText').map(textOf)

const isField = ({ name }: View) => name.includes('TextInput')
const isOff = ({ props }: View) => props.accessibilityState?.disabled === true

const buttonOf = (view: View) => ({
  names: [
    view.props['accessibilityLabel'],
    textOf(view),
    ...textsIn(Array.from(within(view))),
  ] as string[],
  press(press = pressOn(view)) {
    touch(view, press)
    return press
  },
  /** Gives what tells React of it later. */
  pressUnheard() {
    const press = pressOn(view)
    return () => touch(view, press)
  },
})

/** Nothing is measured, but no two views lie on one spot. */
const pressOn = ({ tag }: View) => ({ pageX: 0, pageY: tag * ROW, timeStamp: now() })

/** A finger comes down in the middle of the view, and goes up again. */
function touch(view: View, press: ReturnType<typeof pressOn>) {
  const { width, height } = frameOf(view)
  const at = { ...press, locationX: width / 2, locationY: height / 2 }
  const finger = { ...at, target: view.tag, identifier: 0 }
  send(view, 'topTouchStart', { ...finger, touches: [finger], changedTouches: [finger] })
  send(view, 'topTouchEnd', { ...finger, touches: [], changedTouches: [finger] })
}

const fieldOf = (view: View) => ({
  names: [view.props['accessibilityLabel'], view.props['placeholder']] as string[],
  type: (text: string) => send(view, 'topChange', { text, eventCount: 1 }),
  enter: (text: string) => send(view, 'topSubmitEditing', { text }),
})

export const screen = {
  texts: () => textsIn(all()),
  /** What can be pressed now, each with all that somebody may call it. */
  buttons: () =>
    all()
      .filter((view) => view.props['onClick'] && !isOff(view))
      .map(buttonOf),
  fields: () => all().filter(isField).map(fieldOf),
  /** What is in focus below a dialog hears no keys. */
  focused() {
    const dialog = all().findLast(({ name }) => name.includes('Modal'))
    const views = dialog ? Array.from(within(dialog)) : all()
    return views.filter(({ tag }) => tag === focused).map(fieldOf)[0]
  },
  /** The property that the innermost component around the screen's front was given by this name. */
  given(name: string): unknown {
    for (const view of all().reverse()) {
      for (const { memoizedProps } of around(view.handle)) {
        if (memoizedProps && Object.hasOwn(memoizedProps, name)) return memoizedProps[name]
      }
    }
    return undefined
  },
}
