/*
 * Registers the tables of the books and answers no request itself.
 */
import { BOOK_TABLES } from '../../core/books/books'
import { area } from '../../frame/area'

export const answers = area({ tables: BOOK_TABLES })
