/**
 * A picture of a payment code that can't be scanned, as a PNG in base64. Import it only in the screen that shows it.
 */
export const DummyRepaymentQR = [
  'iVBORw0KGgoAAAANSUhEUgAAAcIAAAHCAQAAAABUY/ToAAAC7UlEQVR42u2cXa6cMAxGLbEAlsTWWRILQMqdSfwboK2qPlTi8DCamfjwZDnOZzvS',
  '/vLZBRISEvJfkYfos41vSxNZv2vrKR+DvrB8f7ZmlgskZCGX4U/d4AOdMsixMKBT1KTZAiRkIYfP6d9fd2vncDP1Pgtbw0E3SMgnskcwD1SO94Vh',
  'Bwn5a9LCU5Cf3+aHf+C3kC8mY4vTNMkyqfE2TaKW5/0T8uVkZONL+83HYx4P+Woynr7Z9bhlOfjYCiNuPekJkK8nVQsYXrXoO/Sb5k/23+R9kJAp',
  'yx6mu/jPtdl+2M1dLtghISfSNMnY5/KOJ5LiW8+ptqpwQ0Javm1PPsJpGJsPcwsk5FIjmNpbWWSkU/3bOMzFie7w8x4kpJOtVNVEcqCyrEn8vV6H',
  'g4Qs5EjJe0HtiNrI17TnT2b/oApAvp084gjnh3/LrlQpOMzntA7XICEz6bURTZNMAfC32R7p6sEKCVnJ0zyttI5EGFNBwE0gIa9kSaJOL/ZbI5Lj',
  'EdAgIStZtjiDUiOSx7K9qJOQkK5Opia1cbbzkLVHA4B4irU2SMhMmvRokUlK1iQlu8ouCAmZve9SKrkWalOGDglZyeR9NhayWeuISpQufe8y1Vcg',
  'IXP32si3TZOMA56VSnzhgISspFb3DfKa/hrkaf2Rbe43gYRM3SAqIHmBRGI/jKKJvw0Scqv6kMtGrWVnjAERn3hMVRJISK+07dHe6HMgaUJWYiit',
  '6AmQkLVrpKVRNK+ISHifDxnVvjdIyBGUztRrHaJStGgbVPQESEg/0XnqlIom0dwfLWxb7TeBhIwT3VqilQcq05hknoKEhExkmm6cVKTS5j+NrEFC',
  '3ujUm6XfpUqS7eOCLEjIp3vQwuei9TrVRtrNLAkk5HRzkcilyNZSd7bI3Q1qkJDerlaKIXKrFKTbQCEhr95XTMswSO3rh4ScFG69/cqKsnEb6L6e',
  'tekIEvKGrNl4UyG7SAN2bUhegITkFnhISMj/gvwBYyLhBe7moJYAAAAASUVORK5CYII=',
].join('')
