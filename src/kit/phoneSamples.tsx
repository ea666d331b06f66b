/*
 * Tries out features of the phone: camera, files, identity capture, biometrics, passkeys,
 * clipboard, sharing, map, video and pictures of views. Most samples are a table of labels and
 * async acts, which one component turns into buttons. Each act resolves to a text or a picture,
 * and that component shows whichever came last. Acts that answer by callback are wrapped into
 * promises first. The map, the film and the payment code have components of their own, since they
 * need refs to what they show.
 */
import { useRef, useState } from 'react'
import { Image, View } from 'react-native'
import { PinIcon } from '@/assets/icons/PinIcon'
import { Logo } from '@/assets/pictures/Logo'
import { i18n } from '@/i18n/translator'
import { biometrics } from '@/platform/biometrics'
import { copyText } from '@/platform/clipboard'
import { HkidScan, TuSelfie, type CaptureResult, type CaptureOptions } from '@/platform/identityCapture'
import { MapPin, MapView, type MapHandle, type Region } from '@/platform/MapView'
import { passkeys } from '@/platform/passkeys'
import { photoAlbum } from '@/platform/photoAlbum'
import { pickFile, pickPhoto, takePhoto, type PickedFile } from '@/platform/pickedFiles'
import { shareText } from '@/platform/shareSheet'
import { Video, type VideoHandle } from '@/platform/Video'
import { captureView } from '@/platform/viewCapture'
import { Button } from '@/ui/buttons/Button'
import { COLORS } from '@/ui/colors'
import { Text } from '@/ui/Text'
import clip from './clip.mp4'
import type { KitSample } from './samples'

/**
 * `address` is used as the `uri` of an Image. The object form is also what tells a picture from a
 * plain text in the outcome.
 */
type Picture = { address: string }
type Act = () => Promise<string | Picture>

/** Shows buttons that use features of the phone, and the result. */
function Asking({ acts }: { acts: Record<string, Act> }) {
  const [outcome, setOutcome] = useState<string | Picture>('')
  // Success and failure both end in the outcome, so a rejected act shows "Failed: …" instead of an
  // unhandled rejection. Nothing cancels an earlier act: if two run at once, the one that settles
  // last is shown.
  const run = (act: Act) => act().then(setOutcome, error => setOutcome(`Failed: ${error.message}`))
  return (
    <View style={{ gap: 8 }}>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
        {Object.entries(acts).map(([label, act]) => (
          <Button
            key={label}
            label={label}
            size="xs"
            full={false}
            uppercase={false}
            debounceTime={0}
            onPress={() => void run(act)}
          />
        ))}
      </View>
      {typeof outcome === 'string' ? (
        <Text role="status" size={12}>
          {outcome}
        </Text>
      ) : (
        <Image
          source={{ uri: outcome.address }}
          aria-label="Picture"
          resizeMode="contain"
          style={{ width: '100%', height: 200 }}
        />
      )}
    </View>
  )
}

const asking = (name: string, acts: Record<string, Act>): KitSample => ({ name, render: () => <Asking acts={acts} /> })

/**
 * Without a file there is a text instead of a picture. `read` gives base64, which goes straight
 * into a data URL.
 */
const photo = async (file?: PickedFile) =>
  file ? { address: `data:${file.type};base64,${await file.read()}` } : 'No photo'

async function document(file?: PickedFile) {
  if (!file) return 'No file'
  // Decodes the content to count what was really read, next to the size that the file claims. The
  // base64 text "SGVsbG8=" has 8 characters but decodes to 5, so a file of 5 bytes reads "5 bytes,
  // 5 read".
  return `${file.name}, ${file.type || 'no type'}, ${file.size} bytes, ${atob(await file.read()).length} read`
}

/**
 * Turns a capture function that answers by callback into an act. Nothing starts until the act is
 * called, and the language is looked up at that moment: 'tc' becomes 'zh', and any other language
 * becomes 'en'.
 */
const capture =
  (start: (options: CaptureOptions, onAnswer: (answer: CaptureResult) => void) => void): Act =>
  () =>
    new Promise(resolve =>
      start({ lang: i18n.language === 'tc' ? 'zh' : 'en', isRetake: false }, answer => {
        // An answer that isn't a list holds no pictures and is shown as JSON. `result` is replaced
        // by its length to keep the text short; if it is missing, JSON.stringify leaves the key
        // out. The return keeps the code below to lists.
        if (!Array.isArray(answer)) return resolve(JSON.stringify({ ...answer, result: answer.result?.length }))
        // Shows the first picture of the list only. Whitespace, such as line breaks within the
        // base64, is removed before the text goes into the data URL.
        resolve({ address: `data:image/jpeg;base64,${answer[0]!.base64Str.replace(/\s/g, '')}` })
      }),
    )

/**
 * A function, not a constant, so that the texts are looked up at each press and follow the
 * language of that moment.
 */
const prompt = () => ({
  message: i18n.t('biometric:biometric_login'),
  cancel: i18n.t('common:IMAGE_TYPE_ACTION_SHEET.CANCEL'),
})

const challenge = 'a2l0LWNoYWxsZW5nZQ'
/**
 * Carries the id from creating a passkey to logging in with it. It lives in the module, so it
 * outlasts the component but not a reload of the page.
 */
const keep: { id?: string } = {}

async function createPasskey() {
  if (!passkeys.isSupported()) return 'Not supported'
  // The map gives one entry for each algorithm, in order of preference: `{ type: 'public-key',
  // alg: -7 }` and then the same with -257.
  const made = await passkeys.create({
    rp: { name: 'Tallyra' },
    user: { id: challenge, name: 'chantaiman', displayName: 'Chan Tai Man' },
    challenge,
    pubKeyCredParams: [-7, -257].map(alg => ({ type: 'public-key', alg })),
    authenticatorSelection: { residentKey: 'required', userVerification: 'required' },
  })
  // `create` may give null. The id is then undefined, which also replaces the id of a passkey made
  // earlier.
  keep.id = (made as { id: string } | null)?.id
  return keep.id ? 'Created' : 'No passkey'
}
async function logInWithPasskey() {
  const proof = (await passkeys.get({ challenge, userVerification: 'required' })) as { id: string } | null
  return proof?.id === keep.id ? 'The same passkey' : 'Another passkey'
}

/**
 * The keys are at once the labels of the pins, the text below the map and the BranchName type, so
 * a new entry here gets its pin without further changes.
 */
const BRANCHES = {
  Central: { latitude: 22.2819, longitude: 114.1581 },
  'Causeway Bay': { latitude: 22.2783, longitude: 114.1827 },
  'Tsim Sha Tsui': { latitude: 22.2972, longitude: 114.1722 },
  'Sha Tin': { latitude: 22.3813, longitude: 114.188 },
}
type BranchName = keyof typeof BRANCHES

const around = (name: BranchName): Region => ({ ...BRANCHES[name], latitudeDelta: 0.01, longitudeDelta: 0.01 })

function Branches() {
  const map = useRef<MapHandle>(null)
  const [chosen, setChosen] = useState<BranchName>('Central')
  // Marks the branch and moves the map to it. Both the pins and `onReady` come here, so the marked
  // pin and the region stay in step. The map opens on a span of 0.06 degrees and closes in on
  // Central, at 0.01, once it is ready.
  const choose = (name: BranchName) => {
    setChosen(name)
    map.current?.animateTo(around(name), 200)
  }
  return (
    <>
      <MapView
        ref={map}
        label="Branches"
        initialRegion={{ latitude: 22.3, longitude: 114.17, latitudeDelta: 0.06, longitudeDelta: 0.06 }}
        onReady={() => choose('Central')}
        style={{ height: 360, borderRadius: 12 }}
      >
        {(Object.keys(BRANCHES) as BranchName[]).map(name => (
          <MapPin key={name} label={name} place={BRANCHES[name]} size={40} isChanging onPress={() => choose(name)}>
            <PinIcon width={name === chosen ? 40 : 36} color={name === chosen ? COLORS.primary : COLORS.primary_300} />
          </MapPin>
        ))}
      </MapView>
      <Text role="status" size={12}>
        {chosen}
      </Text>
    </>
  )
}

function Film() {
  const film = useRef<VideoHandle>(null)
  const [isPaused, setIsPaused] = useState(false)
  const [told, setTold] = useState<string[]>([])
  // Adds to the list through an updater, so two events that come before the next render are both
  // kept, in their order.
  const tell = (what: string) => setTold(before => [...before, what])
  return (
    <>
      <Video
        ref={film}
        source={clip}
        isPaused={isPaused}
        onLoad={() => tell('loaded')}
        onEnd={() => tell('ended')}
        style={{ height: 180 }}
      />
      <View style={{ flexDirection: 'row', gap: 8 }}>
        <Button label={isPaused ? 'Play' : 'Pause'} size="xs" full={false} onPress={() => setIsPaused(!isPaused)} />
        <Button label="Rewind" size="xs" full={false} onPress={() => film.current?.rewind()} />
      </View>
      <Text role="status" size={12}>
        {told.join(', ')}
      </Text>
    </>
  )
}

/**
 * The ref is on the coloured box, padding included, and the buttons stand outside it, so they
 * aren't part of the picture.
 */
function PaymentCode() {
  const view = useRef<View>(null)
  return (
    <>
      <View ref={view} style={{ padding: 20, gap: 12, alignItems: 'center', backgroundColor: COLORS.primary }}>
        <Logo width={48} />
        <View style={{ padding: 16, borderRadius: 12, backgroundColor: COLORS.white }}>
          <Text variant="bold">HK$ 1,200.00 還款碼</Text>
        </View>
      </View>
      <Asking
        acts={{
          'Take its picture': async () => ({ address: await captureView(view) }),
          'Save it to the photos': async () => {
            // Asks for permission before the picture is taken. After a refusal nothing is captured
            // or saved.
            if (!(await photoAlbum.requestPermission())) return 'Not allowed'
            await photoAlbum.save(await captureView(view), 'repaymentQRCode_1.png')
            return 'Saved'
          },
        }}
      />
    </>
  )
}

export const samples: KitSample[] = [
  asking('Photos and files', {
    'Take a photo': async () => photo(await takePhoto({ quality: 0.6 })),
    'Choose a photo': async () => photo(await pickPhoto({ quality: 0.6 })),
    'Choose a file': async () => document(await pickFile(['application/pdf', 'image/*'])),
  }),
  asking('Identity', {
    'Scan an identity card': capture(HkidScan.scanForNewHkid),
    'Take a selfie': capture(TuSelfie.callTuSelfie),
  }),
  asking('The owner', {
    Sensor: async () => (await biometrics.getSensorType()) ?? 'No sensor',
    // Anything falsy from `authenticate` reads as "Somebody else"; a rejection goes to the
    // "Failed" text of the buttons' component instead.
    Recognise: async () => ((await biometrics.authenticate(prompt())) ? 'The owner' : 'Somebody else'),
    'Make a key': async () => {
      await biometrics.createKey()
      return 'Made'
    },
    Sign: async () => ((await biometrics.sign('1767225600', prompt())) ? 'Signed' : 'Not signed'),
    'Remove the key': async () => {
      await biometrics.removeKey()
      // Asks again whether a key exists, so the text tells the state after the removal and not
      // merely that the call returned.
      return (await biometrics.hasKey()) ? 'Still there' : 'Removed'
    },
  }),
  asking('Passkeys', { 'Create a passkey': createPasskey, 'Log in with it': logInWithPasskey }),
  asking('Texts', {
    Copy: async () => {
      await copyText('https://tallyra.example/en/mgm')
      return 'Copied'
    },
    Share: async () => {
      await shareText('Refer your friends and earn rewards together\nhttps://tallyra.example/en/mgm')
      return 'Closed'
    },
  }),
  { name: 'Map', render: () => <Branches /> },
  { name: 'Film', render: () => <Film /> },
  { name: 'Picture of a view', render: () => <PaymentCode /> },
]
