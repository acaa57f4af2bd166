/*
 * Keeps a Chromium open and lets it be driven over HTTP: the body of a request to port 4163 runs
 * as an async function, and what was logged meanwhile goes back as plain text. Devices stay open
 * between requests, so a later one carries on from the screen an earlier one left. `open` makes a
 * device, the methods of D press and type on it, and `snapshot` turns its visible page into lines
 * of text. The requests share one OUT, emptied as each begins, so they are to be sent one after
 * another.
 */
import { createServer } from 'node:http'
import { createRequire } from 'node:module'
import { readFileSync } from 'node:fs'
const require = createRequire('/work/trees-desks/package.json')
const { chromium } = require('playwright-core')
const FULL = 'http://127.0.0.1:4162', COUNTER = 'http://127.0.0.1:4161'
const browser = await chromium.launch({ executablePath: '/usr/bin/chromium' })
const devices = {}
const OUT = []
const log = (...a) => OUT.push(a.map((x) => (typeof x === 'string' ? x : JSON.stringify(x, null, 1))).join(' '))

/**
 * Runs inside the page, where evaluate sends it as source text, so it can use nothing else from
 * this module. In its result [Save] can be pressed, (Save) is disabled, ✓ marks what is on, {…} is
 * a field and [#…] a button without words.
 */
const snapshot = () => {
  const rows = []
  const W = innerWidth, H = innerHeight
  const seen = new Set()
  const vis = (el, r) => {
    if (r.width < 1 || r.height < 1) return false
    const st = getComputedStyle(el)
    if (st.visibility === 'hidden' || +st.opacity === 0) return false
    // Asks what lies on top at the middle of the box: with left 20 and width 100 it looks at x =
    // 70. Text covered by a dialog fails this test. Either element may contain the other, since
    // the hit may be a child or a wrapper.
    const x = Math.min(W - 1, Math.max(0, r.left + Math.min(r.width / 2, r.width - 1))), y = r.top + r.height / 2
    if (y < 0 || y > H || r.right < 0 || r.left > W) return false
    const top = document.elementFromPoint(x, y)
    return !!top && (el.contains(top) || top.contains(el))
  }
  const clickable = (el) => el.closest('button,a[href],[role=button],[role=tab],[role=switch],[role=checkbox],[role=radio],[role=link],[role=menuitem],[role=option],[tabindex="0"]')
  const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT | NodeFilter.SHOW_ELEMENT)
  while (walker.nextNode()) {
    const n = walker.currentNode
    if (n.nodeType === 3) {
      const t = n.textContent.trim()
      if (!t) continue
      const el = n.parentElement
      if (!el || ['SCRIPT', 'STYLE', 'NOSCRIPT'].includes(el.tagName)) continue
      const range = document.createRange(); range.selectNodeContents(n)
      const r = range.getBoundingClientRect()
      if (!vis(el, r)) continue
      const c = clickable(el)
      let mark = ''
      if (c) {
        const dis = c.getAttribute('aria-disabled') === 'true' || c.disabled
        const on = ['aria-checked', 'aria-selected', 'aria-pressed', 'aria-expanded'].map((a) => c.getAttribute(a)).find((v) => v === 'true')
        mark = (dis ? '(' : '[') + t + (on ? ' ✓' : '') + (dis ? ')' : ']')
      }
      rows.push({ y: r.top, x: r.left, h: r.height, t: mark || t })
    } else if (['INPUT', 'TEXTAREA', 'SELECT'].includes(n.tagName)) {
      const r = n.getBoundingClientRect()
      if (!vis(n, r)) continue
      rows.push({ y: r.top, x: r.left, h: r.height, t: `{${n.getAttribute('aria-label') || n.placeholder || '?'}: ${n.value ? '"' + n.value + '"' : '‹' + (n.placeholder || '') + '›'}${document.activeElement === n ? '|' : ''}}` })
    } else {
      // A button with words has its line from the text node inside it. Here come those with an
      // icon alone, named by their aria-label.
      const c = n.matches('button,[role=button],[role=switch],[role=checkbox],[role=tab],[role=radio]')
      if (c && !n.innerText?.trim()) {
        const r = n.getBoundingClientRect()
        if (!vis(n, r)) continue
        rows.push({ y: r.top, x: r.left, h: r.height, t: `[#${n.getAttribute('aria-label') || '?'}${n.getAttribute('aria-checked') === 'true' ? ' ✓' : ''}]` })
      }
    }
  }
  // Tops less than 9 px apart count as one line, read from left to right, so small and large text
  // side by side stay together.
  rows.sort((a, b) => (Math.abs(a.y - b.y) < 9 ? a.x - b.x : a.y - b.y))
  const lines = []; let last = null
  for (const r of rows) {
    // `last` stays at the first piece of a line: tops of 100, 106 and 112 give two lines, since
    // 112 is measured against 100.
    if (last !== null && Math.abs(r.y - last) < 9) lines[lines.length - 1] += '   ' + r.t
    else { lines.push(r.t); last = r.y }
  }
  let more = ''
  for (const el of document.querySelectorAll('*')) {
    const st = getComputedStyle(el)
    if (/(auto|scroll)/.test(st.overflowY) && el.scrollHeight > el.clientHeight + 8 && el.clientHeight > 80) {
      const r = el.getBoundingClientRect()
      // The pixels still to scroll: a height of 2000 in a box of 600, scrolled by 400, gives
      // ↓1000.
      if (r.width > 50 && r.bottom > 0 && r.top < H) { const d = el.scrollHeight - el.clientHeight - el.scrollTop; if (d > 8) more += ` ↓${Math.round(d)}` }
    }
  }
  return lines.join('\n') + (more ? `\n…more below${more}` : '')
}

class D {
  constructor(name, page, ctx) { this.name = name; this.page = page; this.ctx = ctx; this.n = 0; this.faults = []; this.notes = []; this.i = 0; this.dl = [] }
  /**
   * Waits first, so that the screen can settle. Faults are told once and then forgotten, so the
   * next look shows new ones.
   */
  async see(wait = 700) { await this.page.waitForTimeout(wait); const t = await this.page.evaluate(snapshot); log(`── ${this.name} (${this.n} presses)\n${t}`); if (this.faults.length) { log('FAULTS', this.faults); this.faults = [] } }
  /**
   * A string must match the whole name, while a regular expression matches as it is written.
   * Headings are left out of the plain text, because a title often repeats the words of a button.
   * With several matches, `i` counts from 0 in the order of the page.
   */
  loc(name, i = 0) {
    const p = this.page
    const opt = typeof name === 'string' ? { exact: true } : {}
    const b = p.getByRole('button', { name, ...opt }).or(p.getByRole('tab', { name, ...opt })).or(p.getByRole('switch', { name, ...opt })).or(p.getByRole('checkbox', { name, ...opt })).or(p.getByRole('radio', { name, ...opt })).or(p.getByRole('link', { name, ...opt })).filter({ visible: true })
    const t = p.getByText(name, opt).and(p.locator(':not(h1, h2, [role=heading])')).filter({ visible: true })
    return b.or(t).nth(i)
  }
  /** press and see */
  async p(name, i = 0) { await this.loc(name, i).click({ timeout: 8000 }); this.n++ }
  async P(name, i = 0) { await this.p(name, i); await this.see() }
  async t(label, v) {
    const p = this.page
    const o = typeof label === 'string' ? { exact: true } : {}
    const l = p.getByLabel(label, o).or(p.getByPlaceholder(label, o)).filter({ visible: true }).first()
    await l.click({ timeout: 8000 }); this.n++
    // Empties the field by keys and then types one key at a time, so the application gets the key
    // events that filling the field at once would not give.
    await p.keyboard.press('Control+a'); await p.keyboard.press('Delete')
    await p.keyboard.type(v, { delay: 15 })
  }
  /**
   * Sends the keys without waiting for an answer to each, as a barcode reader would: "12" goes out
   * as 1 down, 1 up, 2 down, 2 up, then Enter.
   */
  async scan(code) { const { keyboard } = this.page; await Promise.all([...code.split(''), 'Enter'].flatMap((k) => [keyboard.down(k), keyboard.up(k)])) }
  async shot(name) { const f = `/tmp/d3/shots/${name ?? this.name + '-' + ++this.i}.png`; await this.page.screenshot({ path: f }); log('shot ' + f) }
  /**
   * Three things go together: requests to the server fail, the stored flag makes
   * `navigator.onLine` false through the getter set in `open`, and the event tells listeners. The
   * flag outlasts a reload of the tab.
   */
  async offline() { await this.ctx.route('**/api/**', (r) => r.abort('internetdisconnected')); await this.page.evaluate(() => { sessionStorage.setItem('offline', 'yes'); dispatchEvent(new Event('offline')) }) }
  async online() { await this.ctx.unroute('**/api/**'); await this.page.evaluate(() => { sessionStorage.removeItem('offline'); dispatchEvent(new Event('online')) }) }
  /**
   * The wheel scrolls what lies under the mouse, so it is moved to the middle of the screen first.
   */
  async down(px = 500) { const v = this.page.viewportSize(); await this.page.mouse.move(v.width / 2, v.height / 2); await this.page.mouse.wheel(0, px); await this.see(400) }
  async back() { await this.page.goBack().catch(() => {}); await this.see() }
  async tap(x, y) { await this.page.mouse.click(x, y); this.n++ }
}
/**
 * A name already in use has its old context closed first, and its storage goes with it. The device
 * also becomes a global of that name, so after `open('till')` a later request can say `await
 * till.P('Save')`.
 */
async function open(name, app = 'full', { w = 360, h = 720, locale = 'en-IN', dark = false } = {}) {
  if (devices[name]) await devices[name].ctx.close()
  const ctx = await browser.newContext({ viewport: { width: w, height: h }, hasTouch: true, locale, timezoneId: 'Asia/Kolkata', colorScheme: dark ? 'dark' : 'light', acceptDownloads: true, permissions: ['clipboard-read', 'clipboard-write'] })
  ctx.setDefaultTimeout(15000)
  // Runs before the page's own scripts, again at each load. Printing is counted in
  // `window.printed`, and no print dialog opens.
  await ctx.addInitScript(() => {
    Object.defineProperty(Navigator.prototype, 'onLine', { get: () => sessionStorage.getItem('offline') === null })
    window.print = () => { window.printed = (window.printed ?? 0) + 1 }
  })
  const page = await ctx.newPage()
  const d = new D(name, page, ctx)
  page.on('pageerror', (e) => d.faults.push(String(e.stack ?? e)))
  // Every console message is noted, but a request that failed to load is no fault: going offline
  // causes such messages on purpose.
  page.on('console', (m) => { d.notes.push(m.text()); if (m.type() === 'error' && !m.text().startsWith('Failed to load')) d.faults.push(m.text()) })
  page.on('download', async (dl) => { const f = `/tmp/d3/dl-${name}-${dl.suggestedFilename()}`; await dl.saveAs(f); d.dl.push(f); OUT.push('downloaded ' + f) })
  // Once there is a listener for dialogs, Playwright leaves the answer to it, and the page stands
  // still until one is given.
  page.on('dialog', (q) => { OUT.push('DIALOG ' + q.message()); q.accept().catch(() => {}) })
  ctx.on('page', (pg) => { if (pg !== page) { d.popup = pg; OUT.push('popup ' + pg.url()) } })
  devices[name] = d
  globalThis[name] = d
  await page.goto(app === 'full' ? FULL : COUNTER)
  return d
}
const outbox = (n = 5) => log(readFileSync('/tmp/data-d3/outbox.txt', 'utf8').trimEnd().split('\n').slice(-n).join('\n'))
// A function made from a string sees the globals and not this module's variables, so what requests
// may call is put there.
Object.assign(globalThis, { open, devices, log, outbox, sleep: (ms) => new Promise((r) => setTimeout(r, ms)) })
/**
 * AsyncFunction is no global of JavaScript; it is reached through the constructor of any async
 * function.
 */
const AsyncFunction = (async () => {}).constructor
createServer((req, res) => {
  let body = ''
  req.on('data', (c) => (body += c))
  req.on('end', async () => {
    OUT.length = 0
    // A value returned by the request is logged after its other output. An error becomes a line of
    // the answer, so the driver goes on running.
    try { const r = await new AsyncFunction(body)(); if (r !== undefined) log(r) } catch (e) { log('ERROR ' + String(e.message ?? e).slice(0, 900)); const last = Object.values(devices).at(-1); }
    res.end(OUT.join('\n') + '\n')
  })
}).listen(4163, '127.0.0.1')
console.log('driver up', process.pid)
