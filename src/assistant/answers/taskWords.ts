/*
 * Lists the words by which tradeWork recognises a task, one bag for each idea, with English, Hindi
 * and Gujarati side by side. A bag alone rarely decides: tradeWork mostly joins it with a second
 * bag or a number, which is why everyday words can stand here.
 */
import { bag } from './words'

// What tells that a question asks for a task of the shop's trade.

export const ROOM = bag('room kamra kamre रूम कमरा કમરો રૂમ')
export const METAL = bag(
  'gold silver platinum sona sone chandi chaandi सोना सोने चांदी चाँदी સોનું સોના ચાંદી',
)
export const RATE = bag('rate bhav bhaav bhaw भाव रेट ભાવ રેટ')
export const TABLE = bag('table tebal टेबल ટેબલ')
export const LORRY = bag('lr bilty builty bilti lorry consignment gr बिल्टी लॉरी બિલ્ટી લોરી')
export const RENEW = bag('renew renewal renewed renewing rinew रिन्यू नवीनीकरण રિન્યૂ રિન્યુ')
export const ENROL = bag(
  'enrol enroll enrolled admission admit join joined दाखिला एडमिशन जॉइन પ્રવેશ એડમિશન જોઇન',
)
export const RENT =
  bag(`rent rental rented hire kiraya kiraye kiraaye bhada bhade किराया किराए भाड़ा भाड़े ભાડું
  ભાડે`)
export const CAME_BACK = bag(
  'returned return back wapas vapas aaya aaye aya came लौटा वापस आया આવ્યું પાછું પરત',
)
/**
 * "can" and "paper" turn up in many other questions, so tradeWork also wants a word of EVERY_DAY
 * or START_NEW.
 */
export const DELIVERY =
  bag(`delivery deliver doodh milk paper newspaper akhbar can cans dabba दूध अखबार डिलीवरी દૂધ
  છાપું ડિલિવરી`)
export const EVERY_DAY = bag('daily roz rozana everyday morning subah रोज रोजाना सुबह રોજ સવારે')
export const START_NEW = bag(
  'start starts begin add new shuru chalu lagao jodo शुरू चालू जोड़ो लगाओ શરૂ ચાલુ ઉમેરો',
)
export const PROJECT = bag('project projects contract site prakalp प्रोजेक्ट પ્રોજેક્ટ')
export const ARRIVAL =
  bag(`arrival arrived aavak aamad aawak bags bag bori boriyan katta आवक बोरी बोरियां કોથળી આવક
  બોરી`)
export const JOB = bag('job jobcard jobsheet repair repairing servicing जॉब रिपेयर जॉबकार्ड જોબ રિપેર')
/**
 * Covers progress as well as the end: "job started" becomes job_status just as "job done" does.
 */
export const READY =
  bag(`ready done finished complete completed delivered deliver started start working taiyar
  tayyar ban bana diya de तैयार बन डिलीवर दे दिया તૈયાર બની આપી આપ્યો ડિલિવર`)
export const VACATE = bag('khali vacate leave left gaya chala chhoda खाली ખાલી')
/**
 * Far too common to mean anything alone; it counts only beside a word of LORRY.
 */
export const FROM_TO = bag('from to se tak से तक થી સુધી')
