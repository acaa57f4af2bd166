import { serve } from '@hono/node-server'
import { serveStatic } from '@hono/node-server/serve-static'
import { type Context, Hono } from 'hono'
import { proxy } from 'hono/proxy'

export type Site = { address: string; stop: () => Promise<void> }

interface SiteOptions {
  port?: number
  /** What each question to the server goes through, and each answer. */
  line?: (() => Promise<void>) | undefined
}

/** The page names the scripts of its build: a browser that kept it would go on with the application of before an update. */
const askAgain = (path: string, c: Context): void => {
  if (path.endsWith('.html')) c.header('Cache-Control', 'no-cache')
}

/** Shows a browser build, with the business server behind the same address. */
export function startSite(
  folder: string,
  server: string,
  { port = 0, line }: SiteOptions = {},
): Promise<Site> {
  const app = new Hono()
  const ask = async (c: Context) => {
    const { pathname, search } = new URL(c.req.url)
    try {
      await line?.()
      const answer = await proxy(`${server}${pathname}${search}`, c.req)
      if (!line || !answer.body) return answer
      const body = await answer.arrayBuffer()
      await line()
      return new Response(body, answer)
    } catch {
      return c.text('The business server does not answer.', 502)
    }
  }
  app.all('/api/*', ask)
  app.use(serveStatic({ root: folder, onFound: askAgain }))
  // Links to bills, payments and the online store begin with this address, and the server has their pages.
  app.all('*', async (c, next) => {
    const answer = await ask(c)
    const { status, headers } = answer
    const isNone = status === 404 && headers.get('content-type')?.includes('json')
    return isNone || status === 502 ? next() : answer
  })
  app.get('*', serveStatic({ root: folder, path: 'index.html', onFound: askAgain }))

  return new Promise((resolve, reject) => {
    const site = serve({ fetch: app.fetch, port, hostname: '127.0.0.1' }, (info) => {
      resolve({
        address: `http://127.0.0.1:${info.port}`,
        stop: () =>
          new Promise((closed) => {
            site.close(() => closed())
            if ('closeAllConnections' in site) site.closeAllConnections()
          }),
      })
    })
    site.on('error', reject)
  })
}
