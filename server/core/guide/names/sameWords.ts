import { soundOf } from '../words/sound'

/**
 * What people say for a word that stands in the names of goods, services and firms, each line one meaning. Hindi and
 * Gujarati stand here in Latin letters: in their own script they sound the same. English words are there once more as
 * Indian letters spell them.
 */
const SAME = `
milk doodh dudh dhoodh
buffalo bhains bhens bhais bhensnu
cow gaay gay gaai gai
curd dahi dahin yogurt yoghurt
buttermilk chaas chhaas chaach mattha chhachh
butter makkhan makhan maska batar
ghee ghi
cream malai kream krim
mawa khoya mava khova
cheese chij cheez
bread bred pav pauroti
ice barf baraf
egg eggs anda ande inda
rice chawal chaval chokha chaawal rais
basmati basamati
wheat gehu gehun ghau ghaun gahu
long lamba lambi lambe lambu
fan pankha pankhe pankho
peda penda pede pende
handkerchief rumal hanky hankies
hammer hathoda hathodi hathodo
cap topi topee
shoe joota jute chappal boot
umbrella chhatri
rope rassi dori dordu
eye aankh ankh
flour atta aata ata lot aato
sugar cheeni chini khand khaand shakkar sakar shugar
jaggery gud gur gol gul
salt namak mithu nimak solt
tea chai chay cha chaha chaipatti chaypatti
coffee kofi kaafi
oil tel oyal
groundnut moongfali mungfali magfali singdana singtel sing peanut moongphali
mustard sarson rai
pulse dal daal lentil
toor tuver tuar arhar tur toovar tuvar tuwar
chana chickpea channa
moong mung mag
urad adad udad
turmeric haldi haldar haladar
chilli mirch mirchi marcha marchu mirachi chili
cumin jeera jiru zeera jira
coriander dhaniya dhana
garlic lahsun lasan lehsun lahasun
ginger adrak aadu
onion pyaz pyaaz kanda dungli dungri pyaj kaanda dungali
potato aloo alu aalu batata bataka bateta batate
tomato tamatar tameta tamata tamaatar tomatar tameto
cotton kapas kapaas rui suti cotan kotan
castor arandi eranda divela divel erandi
mango aam keri ambo
apple seb safarjan epal saib
banana kela
fruit fruits phal fal frut
vegetable vegetables sabzi sabji shak shaak bhaji tarkari vejitebal veg
chicken murga murgi chikan
biscuit biskut biscuits biskit
soap sabun saabu sabu saboon
washing dhulai dhona dhone dhova dhovani dhovanu dhoi wash dho vosing voshing dhoya dhulwai washed
poha pauva pawa pohe
spice masala masalo masale
medicine dawai dawa dava davai goli dawaai
paracetamol perasitamol parasitamol crocin
syrup sirap sharbat sirup
strip patta strips stripes pattu
bandage patti pati pato patto bendej
mask maask
diaper diapers dayapar
adult bade badon mota moto
thermometer tharmamitar tharmometer
insulin insyulin
gold sona sone sonu sonano sonani sonanu sonana
silver chandi chaandi chandini chandina chandinu
ring anguthi vinti viti angoothi veenti
chain chen saankal sankli chein
bangle bangles chudi kangan bangdi kada churi
anklet anklets payal pajeb jhanjhar zanzar jhanjhari
earring earrings baali bali jhumka butti buti kundal
nose naak nak nath nathni
pin pins chunk chuk
coin coins sikka sikko sikke
diamond heera hira heere hire daymand
glass gilas glas pyala
polish polishing palish polis palis
resizing resize
ear kaan kan
piercing chhed chhedna chhidwaya vindhvu chhidwana chhidvaya vindhvana
saree sari sadi saaree saadi sarees sadiyan
silk resham reshmi silak
shirt kameez kamiz shart shirts sharts
pant pants patlun trouser paint pent pantu patloon
jeans jins jinss
uniform vardi yunifom dress yuniform uniforms
dupatta chunni odhni dupatto chunri
towel tauliya rumal tuval tovel towels tauliye tuwal taulia
socks moze moje moja mojan soks mojaan
bedsheet chadar chadren chadrein chaadar chadaro bedshit chadare chaddar bedsheets
frock frok
kids bachcha bachche bachcho balak kid bacche
cloth kapda kapdu kapad kapde fabric kapdaa
lining astar laining
blouse blauz blaus blouses blauj
kurta kurto jhabbho kurte
kurti kurtis kurtiyan
button buttons batan
zip chain chen zips jip zipper
thread dhaga dhago doro dora dhaage dori dorano
reel ril gitti
stitching silai silna silwana silva silvana sivva sivvana seevva silwane sile sila stich tailoring seevana siv silavva sivan silne silwani silaai
alteration alter altar fitting
fall fol
beading bidding bead
curtain curtains parda parde padda pardo kartan
suit sut soot suits
salwar salvar shalwar
cement simint siment sement simant
sand ret reti balu reth raet
brick bricks eent int ints eente ento
steel sariya saria lokhand loha stil sariyo saliya
iron istri press pres ironing ayarn istari
bar sariya saria rod saliya
nail nails keel khila khili kil khilla keele
pipe paip nali pipes
tap nal nalko tutti taps
wire taar tar vayar wires
bulb bulbs balb lattu gola
hinge hinges kabja majagra mijagra kabza
lock taala tala talu taale tale locks taalu
switch swich svich switches
plywood plai ply plaivud
paint rang kalar color colour rangai pent
wall deewar divar bhint
brush burush bras brushes
tank tanki taanki tenk
bucket balti dol dolchu baldi
door darwaza darvajo darwaje darvaja
binding bandhne bandhvano baindhing bandhan bainding
engine injan enjin
brake brek brakes
pad pads ped
plug plag
spark spaark
battery betri betari baitri batri batteries betry
air hava hawa er
filter filtar
coolant kulant
tyre tayar tire tyres taayar
bike baik motorcycle scooter
clutch klach
plate plates pleit pyali plet
headlight hedlait headlamp
service sarvis servicing sarvisu seva sarvice
full pura puri poori akhi ful
wheel pahiya vhil vil
alignment elaiment alinement alaiment
puncture panchar pankchar panktar pancher punkchar
repair repairing riper theek marammat riparing thik ripair
denting dent dhenting
painting paint pent rangai kalar peinting rang
tempered temper tempar
cover kavar covers kaver
charger chaarjar charjar chargers charjer
earphone earphones iyarfon earfon headphone handsfree iarfon
display skrin screen displey disple
screen skrin display disple
phone mobile fon mobail handset phones
cable kebal kebel cables
memory memri memari
card kaard kard
power pawar pavar
bank benk baink
replacement badalna badalne badalvana badalvani badalvi badalvanu badli change badla badalwana lagana replace
software softvar softwer
update apdet
water pani paani paanee votar
bottle botal bottles bottal botlo bataali baatli batli sheeshi shishi
tin dabba dabbo dabbe tins
haircut baal bal hairkat katting balkat vaal hercut haarkat katwana
hair baal bal vaal her heyar
spa spaa
facial feshiyal fesiyal fashial feshial
face chehra fes muh
bridal dulhan bride braidal kanya
makeup mekap mekup
threading aibro eyebrow dhaga tredhing thredding threding
waxing veksing vaksing wax weksing
wax veks vaks weks
colouring color colour rangna kalar coloring dye kalaring
manicure menikyor menikyur
pedicure pedikyor pedikyur
beard daadhi dadhi dadi dari daarhi
trim trimming kaatna
head sar sir matha mathu mathani
massage malish maalish masaj malis
shampoo shempu shampu
monthly mahina mahine mahino manthli maasik mahinano
quarterly timahi
yearly saal salana varas varsh year saalana vaarshik varsik annual yarli
plan plen pack
personal parsanal
training trening treining
zumba jumba
class klas classes
locker lokar
rent kiraya bhada bhadu bhaadu kiraaya rental
steam stim
bath snan baath
protein protin
powder pavdar paudar paavdar
shaker shekar
gloves glovs dastane hathmoja glove
basic besik bejhik besic
sports sport spots sportz
family femili parivar femily
internet intarnet net broadband wifi
connection kanekshan kaneksan joda line konekshan
shifting shift
router rautar rauter
remote rimot
box dabba dabbo peti khokhu dibba baks boks boxes dibbe dabbe petiyan
room kamra kamro rum oradi rooms kamre
double dabal
extra ekstra vadharano zyada
bed beds palang khat
dormitory dorm dormetri dormitri
hall hol haal
taxi teksi
station stesan steshan
breakfast nashta nasto naashta naasta
lunch khana jaman dopahar bhojan lanch
thali thaali
chair chairs kursi kursiyan khursi khurshi khurshio kursiya
plastic plastik
table tables tebal mez tebul
sofa sopha
cooler kular coolers
generator janretar genset jenretar jenaretar
mattress gadda gadde gadla gaddi godda gadlu gaadla mattresses
carpet dari jajam galicha karpet kaarpet
stage stej manch steg
speaker spikar sound dj speekar
set seit sets
cooking rasoi pakane randhva
vessels bartan vasan bartano vaasan utensils
string jhalar series sirij
light lights lait batti roshni laits
tent mandap tambu tenta shamiyana
truck gaadi trak lorry khatara trucks trakvala
load lod maal
part thoda adhuro
loading lod bharai chadhai hamali lading loding
charge charges charj chaarj fee fees
waiting veting rukne rokan weiting
delivery dilivari diliveri pahunchana
parcel parcels parsal paarsal packet parsel
local lokal
outstation bahargam autstesan autstation bahar
express ekspres jaldi urgent arjant ekspress
document kagaz kaagaz dokyument dastavej
envelope cover lifafa kavar parabidiyu enevelop kavaru
heavy bhaari bhari vajandar vajan bhare
carton cartons kartan dabba dibba khokha khokhu dibbe karton
bubble babal
roll rolls rol
storage rakhne rakhvana rakhvanu store kiraya storej rakhai
seed seeds beej biyaran bij biyaranu
labour labor majdoori majuri hamali mazdoori lebar majdur
sorting soting chhantai chhatni sortin
insurance insurans vima bima vimo insyorans
brickwork chunai chantar chinai intkaam
plaster plastar palastar
tile tiles tails tail laadi tayals taayals
laying lagana lagane lagwana bichhana lagadva lagavva lagavvana fitting
plumbing plambing
waterproofing vaterproofing votarprufing watarprufing
ceiling siling chhat
floor farsh bhontaliyu flor
flat flats flet
parking paarking
slot jagah
maintenance mentenans mentenance mentainans dekhbhal
legal ligal kanooni vakil lawyer
fees fee fi phee
shop dukan dukaan shops dukano
bracket brackets breket
brass pital pittal braas
bush bushes bus
bolt bolts
nut nuts
cap caps dhakkan dhankan kep
sheet sheets shit patra patru
rod rods salia saliyo
rubber rabar
washer washers vaisar voshar
packing peking
machine mashin masin
gear gears giyar
drilling dril drill hole chhed
plating pletting pleting gilet chadhana
consultation consulting salah checkup tapas konsaltation dikhana dekhadvanu consult
visit mulakat vijit
follow phollo dobara folo
ecg isiji icg e.c.g isijee
dressing dresing
injection sui injekshan injecsan inj soy
blood khoon lohi khun lohino blad
test janch jaanch tapas taipas tapasni
x-ray xray eksre aksre eksare
syringe syringes sirinj sui pichkari siring
blanket kambal dhabla dhablo dhabalo blenket kambalo godhlu
suit sut
dry draai drai
clean klin cleaning
detergent powder sarf ditarjant pavdar surf paudar
hanger hangers hengar
notebook notebooks copy copies kopi kapi notbuk nots chopda chopdi notebuk copiyan register
pen pens pan kalam bolpen
ball bol bool
pencil pensil pencils
paper kagaz kagal kaagaz pepar
ream rim reams
chart chaart charts
school skul nishal skulu vidyalaya
bag bags bori thaila thelo bora basta beg theli daftar bastaa
geometry compass kampas jyometri jiyometri jometri
eraser erasers rabar rubber iresar mitani
glue gund gond fevicol glu
stick stik
calculator calculators kelkyuletar calsi kelkulator kelkyulator
file phail fail files
folder foldar
stapler steplar stapeler staplar
photocopy xerox jherox jeroks zerox photokopi fotokopi xeroks photostat zeroks photokapi
lamination leminesan laminate leminetion leminashan lemineshan laminesan
spiral spairal spayral
dosa dosai dhosa dose dhosho
idli idali idly
naan nan
paneer panir
biryani biriyani briyani
lassi lasi
samosa samosas samose
dal daal
jeera jira
cold thanda thandu kold
drink drinks pina peena
vada wada bada
gujarati gujrati
hotel hotal restaurant lodge hotels
society sosaiti sosayti
apartment epartment apartmant apaartment
hostel hostal
office ofis ophis oficess
clinic klinik dawakhana davakhanu
hospital haspatal davakhanu aspatal
nursing narsing
mandir temple mandirvala
trust trast
bus bas
band bend baind
party parti paarti
farm khet wadi
builder builders bildar bildars
plumber plambar nalwala
mistry mistri karigar
advocate vakil vakeel wakil lawyer edvoket
doctor dr daktar doktar dakter dactar doc
colonel karnal kernal
mrs missis misij mises
mr mistar
captain kaptan keptan
panchayat panchayet
canteen kentin kainteen
club klab
traders trader tredars trading vepari tredings
trading treding traders
agency ejansi agenci ejensi ejency
depot dipo depo
mill mils mil
mills mil mill
centre center sentar kendra
market mart bajar maarket
store stor stores bhandar
supply saplai sapplai suppliers
distributor distributors distribyutars distribyutar
pharma farma
medico mediko
medical medikal
cattle dhor pashu ketal
packaging pekejing peking
electric electricals ilektrik light bijli ilektrikal
pump pamp
cargo kaargo kargo
air havai hawai er
tape tep
lift lipht
carpenter carpenters suthar badhai mistri suthaar
furniture farnichar
casting castings kasting kastings
machine machines mashin mashins masins
signal signel
network netvark
accessories eksesariz asesriz eksesaris accessory esesarij
laundry londri dhobi londry
snow sno
white vhait safed
house haus haaus ghar
city siti shahar
wedding vivah shaadi lagna
planner plenar
export exports eksport eksports
hardware hardver hardvare
enterprise entarprais entarpraij
valve valves valvs vaalv
toy khilona ramakda toi khilone
point paint poynt
lab leb laboratory
path pathology
gas ges gais
ammonia amoniya emoniya
care ker keyar
farmer kisan khedut
village gaon gam gamda
green grin
flat flet makan
tuition tyushan tution tuishan classes
colony koloni kolony
electronic electronics ilektroniks ilektronik
boutique butik buteek butique
book books kitab buks chopdi
chemical chemicals kemikal kemikals
seeds sids seed beej
apte aapte
`

const GROUPS: ReadonlyMap<string, ReadonlySet<number>> = (() => {
  const groups = new Map<string, Set<number>>()
  SAME.trim()
    .split('\n')
    .forEach((line, group) => {
      for (const word of line.split(' ')) {
        const sound = soundOf(word)
        groups.set(sound, (groups.get(sound) ?? new Set()).add(group))
      }
    })
  return groups
})()

/** Whether two words mean the same thing, in whichever languages they are said. */
export function meansTheSame(a: string, b: string): boolean {
  const [first, second] = [GROUPS.get(a), GROUPS.get(b)]
  return first !== undefined && second !== undefined && !first.isDisjointFrom(second)
}

/** The meanings of a word among goods and firms; none for any other. */
export const groupsOf = (sound: string): ReadonlySet<number> => GROUPS.get(sound) ?? new Set()
