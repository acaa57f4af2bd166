/*
 * Builds the word sets by which detectChange recognises a wish for another setting, in English,
 * Hindi and Gujarati spellings. Each set is one whitespace-separated string passed through bag.
 * WISH, or WANT in a complaint, lets a message in; the other sets then tell which setting, value
 * or document is meant. One word may stand in several sets, as print does in BILL and ON, so what
 * it leads to depends on the order in which detectChange asks.
 */
import { bag } from './words'

// What tells that a question asks for another setting.

export const LIKE = bag('pasand like dislike hate ugly boring gamtu gamti ગમતું ગમતી ગમે पसंद')
/**
 * In a message that reads as a problem, one of these turns the complaint into a wish to have the
 * thing off.
 */
export const WANT = bag('chahiye chaiye चाहिए जोईतो જોઈતો જોઈતી જોઈતું want need')
export const WISH =
  bag(`change changes switch set make use want need turn enable disable show hide remove add print
  include stop dont dislike hate ugly boring different another new better nicer old give let
  allow grant delete erase badlo badal badlu badalna lagao lagana laga hatao hata nikalo
  dikhao chahiye chaiye band chalu pasand kar karo kardo de dedo बदलो बदल बदलना लगाओ हटाओ
  निकालो दिखाओ चाहिए बंद चालू पसंद कर करो दो दे બદલો બદલ બદલવું લગાવો હટાવો બતાવો જોઈએ બંધ
  ચાલુ ગમતું ગમતી ગમે કર કરો આપો`)
export const BILL =
  bag(`invoice invoices bill bills receipt quotation estimate print printed printout challan बिल
  इनवॉइस इन्वॉइस इनवाइस रसीद कोटेशन प्रिंट छपाई બિલ ઇન્વોઇસ ઇનવોઇસ રસીદ કોટેશન પ્રિન્ટ છાપ`)
/**
 * Asked before ON, so a message with a word of each, such as "stop print", gives off. The word off
 * is not in WISH: "turn off" gets through by turn.
 */
export const OFF = bag(
  'hide remove off stop disable dont band hatao nikalo बंद हटाओ निकालो બંધ હટાવો કાઢો',
)
export const ON =
  bag(`show print add include enable on chalu lagao dikhao chhapo चालू लगाओ दिखाओ छापो ચાલુ લગાવો
  બતાવો છાપો`)
export const SALESPERSON = bag('salesperson salesman salesmen सेल्समैन सेल्स विक्रेता સેલ્સમેન સેલ્સપર્સન સેલ્સ')
export const MRP = bag('mrp एमआरपी એમઆરપી')
export const REVIEW = bag('review reviews rating रिव्यू रिव्यु રિવ્યુ')
export const ALERT =
  bag(`notification notifications alert alerts digest notifications suchna सूचना नोटिफिकेशन अलर्ट
  डाइजेस्ट નોટિફિકેશન એલર્ટ ડાયજેસ્ટ`)
export const OWNER = bag('owner malik मालिक માલિક')
export const STAFF = bag('staff employee employees karmchari कर्मचारी સ્ટાફ')
export const LANGUAGE = bag('language languages bhasha bhaasha भाषा ભાષા')
export const LOOK =
  bag(`look looks design designs format formats layout template templates style styles pattern
  appearance dikhawat dikhta tarika rup roop डिज़ाइन डिजाइन फॉर्मेट फ़ॉर्मेट रूप दिखावट
  टेम्पलेट लेआउट शैली દેખાવ ડિઝાઇન ફોર્મેટ ટેમ્પલેટ લેઆઉટ સ્ટાઇલ રૂપ`)
export const COLOUR = bag('colour colours color colors rang रंग कलर રંગ કલર')
export const THEME = bag('dark theme themes palette mode andhera अंधेरा डार्क थीम ડાર્ક થીમ અંધારું')
/** A guest stays for one, so that it speaks of the looks only alone or beside a word for them. */
export const NIGHT = bag('night રાત')
export const OF_NIGHT = bag('mode theme screen मोड थीम स्क्रीन મોડ થીમ સ્ક્રીન')
export const ONE_MORE = bag('ek one more aur एक और એક વધુ બીજી')
export const DAILY = bag('daily roz रोज રોજ')
export const WEEKLY = bag('weekly hafte haftawar हफ्ते साप्ताहिक સાપ્તાહિક')
export const IN_APP = bag('app mein me में માં screen एप ऐप એપ')
export const THIS = bag('this ye yeh ye यह यह આ ए')
/**
 * Counts only together with a word of ACCESS, since "give" alone may be about goods as well.
 */
export const GRANT = bag('give grant allow let')
export const ACCESS = bag('access permission permissions role admin')
export const DARK = bag('dark andhera अंधेरा डार्क ડાર્ક અંધારું')
/**
 * The words of DARK also stand in THEME, but these do not: "light" by itself leads to no theme,
 * while "light mode" does, because mode brings the message to that step.
 */
export const LIGHT = bag('light ujala उजाला उजला સફેદ')
export const SYSTEM = bag('system computer automatic')
