import type { InstallmentAccount, ZolvaAccount } from '@/core/records/accountHolder'
import type { Passkey } from '../webAuthn'
import { formatDay } from './time'

/** A customer of the lender. `customerId` is the identity card's number, with a hyphen before the check character. */
export type Person = {
  customerId: string
  mobile: string
  englishSurname: string
  englishGivenName: string
  chineseSurname: string
  chineseGivenName: string
  dob: string
  gender: 'M' | 'F'
  email: string
  /** How the customer is notified of a new statement. */
  statementsBy: 'sms' | 'email' | 'both'
  maritalStatus: string
  residence: Record<'Room' | 'Floor' | 'Block' | 'StreetNo' | 'Street' | 'Building' | 'Area' | 'District', string>
  residenceType: string
  employmentStatus: string
  login: Login
  accounts: ZolvaAccount[]
  installments: InstallmentAccount[]
}

/** Returns the English name as "CHAN MEI LING", with the surname first. */
export const getEnglishName = ({ englishSurname, englishGivenName }: Person) => `${englishSurname} ${englishGivenName}`

type Login = {
  /** Empty until the customer has registered. */
  username: string
  password: string
  passwordExpired: boolean
  /** Wrong passwords in a row. The fifth locks the login and starts the count again. */
  failures: number
  /** In milliseconds. Until then no password is accepted. */
  lockedUntil: number
  /** The device id of the only phone that can log in. The first login sets it. */
  device?: string
  passkeys: Passkey[]
}

/** The password of all customers, until they change it. */
export const PASSWORD = 'Tallyra1'
/** Each one-time password is this one. */
export const ONE_TIME_PASSWORD = '123456'

const willow = {
  Room: 'B',
  Floor: '12',
  Block: 'Block 3',
  StreetNo: '48',
  Street: 'Morning Mist Road',
  Building: 'Willow Villas',
  Area: 'NT',
  District: 'ST',
}
const banyan = {
  Room: '5',
  Floor: '3',
  Block: '',
  StreetNo: '12',
  Street: 'Willow Lane',
  Building: 'Banyan Building',
  Area: 'HK',
  District: 'WCH',
}

const DAY = 86_400_000
const day = (offset: number) => new Date(Date.now() + offset * DAY).toISOString()

/** Creates a revolving loan. Its account number has "08" as third and fourth digit. */
const newRevolvingLoan = (number: number, drawn: number, more: Partial<ZolvaAccount> = {}): ZolvaAccount => ({
  account: `1008${String(number).padStart(7, '0')}`,
  accountStatus: 'NORMAL',
  accountRawStatus: 'NM',
  effectBy: day(-400),
  canEffect: false,
  lastLoginTime: day(-3),
  repaymentMethod: 'CA',
  allowReleaseSPAccount: false,
  overdues: 0,
  balanceModel: {
    balance: drawn,
    availableCreditLimit: 80_000 - drawn,
    creditLimit: 80_000,
    minPayAmount: Math.ceil(drawn / 20),
    paymentDueDate: formatDay(Date.now() + 12 * DAY),
    lastPaymentDate: formatDay(Date.now() - 18 * DAY),
  },
  ...more,
})

type Name = [surname: string, givenName: string, chineseSurname: string, chineseGivenName: string]
type Given = Pick<Person, 'customerId' | 'mobile' | 'dob' | 'gender'> &
  Partial<Omit<Person, 'login'>> & { login?: Partial<Login> }

const newPerson = (username: string, name: Name, { login, ...given }: Given): Person => ({
  englishSurname: name[0],
  englishGivenName: name[1],
  chineseSurname: name[2],
  chineseGivenName: name[3],
  email: `${username}@tallyra.example`,
  statementsBy: 'sms',
  maritalStatus: 'Single',
  residence: banyan,
  residenceType: 'Self-Owned',
  employmentStatus: 'Employed (full time)',
  accounts: [newRevolvingLoan(Number(given.mobile.slice(-2)), 20_000)],
  installments: [],
  ...given,
  login: { username, password: PASSWORD, passwordExpired: false, failures: 0, lockedUntil: 0, passkeys: [], ...login },
})

/**
 * Creates the customers that each simulated lender starts with. README.md lists them by user name, which mostly says
 * what is special about the account.
 */
export const newPeople = (): Person[] => [
  newPerson('active', ['CHAN', 'MEI LING', '陳', '美玲'], {
    customerId: 'A123456-3',
    mobile: '60000001',
    dob: '1990-03-15',
    gender: 'F',
    maritalStatus: 'Married',
    residence: willow,
    residenceType: 'Rented',
  }),
  newPerson('overdue', ['WONG', 'KA HO', '黃', '家豪'], {
    customerId: 'C765432-2',
    mobile: '60000002',
    dob: '1985-11-02',
    gender: 'M',
    employmentStatus: 'Self employed',
    accounts: [
      newRevolvingLoan(2, 46_300, {
        accountStatus: 'OVERDUE',
        overdues: 2,
        balanceModel: {
          balance: 46_300,
          availableCreditLimit: 0,
          creditLimit: 60_000,
          minPayAmount: 4680,
          paymentDueDate: formatDay(Date.now() - 35 * DAY),
          lastPaymentDate: formatDay(Date.now() - 70 * DAY),
        },
      }),
    ],
  }),
  newPerson('suspended', ['LEUNG', 'SUET YI', '梁', '雪儀'], {
    customerId: 'D234567-7',
    mobile: '60000003',
    dob: '1978-07-21',
    gender: 'F',
    accounts: [
      newRevolvingLoan(3, 0, { accountStatus: 'SUSPENDED', accountRawStatus: 'SP', allowReleaseSPAccount: true }),
    ],
  }),
  newPerson('terminated', ['HO', 'CHI KEUNG', '何', '志強'], {
    customerId: 'E345678-5',
    mobile: '60000004',
    dob: '1969-01-30',
    gender: 'M',
    accounts: [newRevolvingLoan(4, 0, { accountStatus: 'SUSPENDED', accountRawStatus: 'TM' })],
  }),
  newPerson('inactive', ['LAM', 'WING TUNG', '林', '詠彤'], {
    customerId: 'G456789-6',
    mobile: '60000005',
    dob: '1996-09-08',
    gender: 'F',
    accounts: [newRevolvingLoan(5, 0, { effectBy: null, canEffect: true })],
  }),
  newPerson('instalment', ['NG', 'TSZ HIN', '吳', '子軒'], {
    customerId: 'H112233-0',
    mobile: '60000006',
    dob: '1992-12-12',
    gender: 'M',
    installments: [
      { account: '10810000061', overDue: true },
      { account: '10810000062', overDue: false },
    ],
  }),
  newPerson('twoloans', ['CHEUNG', 'YUK LAN', '張', '玉蘭'], {
    customerId: 'K223344-4',
    mobile: '60000007',
    dob: '1981-05-05',
    gender: 'F',
    accounts: [newRevolvingLoan(7, 15_250, { repaymentMethod: 'AP' }), newRevolvingLoan(17, 3000)],
  }),
  newPerson('noaccount', ['TSANG', 'KWOK WAI', '曾', '國偉'], {
    customerId: 'M334455-5',
    mobile: '60000008',
    dob: '1974-02-17',
    gender: 'M',
    accounts: [],
  }),
  newPerson('expired', ['YIP', 'HOI LAM', '葉', '凱琳'], {
    customerId: 'P445566-9',
    mobile: '60000009',
    dob: '1999-06-26',
    gender: 'F',
    login: { passwordExpired: true },
  }),
  newPerson('locked', ['FUNG', 'MAN KIT', '馮', '文傑'], {
    customerId: 'R556677-A',
    mobile: '60000010',
    dob: '1988-08-18',
    gender: 'M',
    login: { lockedUntil: Infinity },
  }),
  newPerson('elsewhere', ['KWAN', 'SAU WAH', '關', '秀華'], {
    customerId: 'S667788-8',
    mobile: '60000011',
    dob: '1965-10-03',
    gender: 'F',
    login: { device: 'another-phone' },
  }),
  newPerson('longtime', ['YEUNG', 'SIU FONG', '楊', '小芳'], {
    customerId: 'V551100-3',
    mobile: '60000013',
    dob: '1962-08-09',
    gender: 'F',
    accounts: [newRevolvingLoan(13, 20_000, { effectBy: day(-4001) })],
  }),
  newPerson('newcomer', ['MOK', 'SAU LIN', '莫', '秀蓮'], {
    customerId: 'T889900-7',
    mobile: '60000012',
    dob: '1993-02-24',
    gender: 'F',
    login: { username: '' },
  }),
]
