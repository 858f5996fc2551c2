/*
 * Reads the types of src/api with the TypeScript compiler and uses them to put nulls into real
 * answers. Loading the module builds the program and fills a map from each call's path to its
 * result type; withNulls then walks an answer and its type side by side.
 */
import { readdirSync } from 'node:fs'
import { join } from 'node:path'
import ts from 'typescript'

const source = join(import.meta.dirname, '../../src')
const files = readdirSync(join(source, 'api'), { recursive: true, encoding: 'utf8' })
  .filter((file) => /(?<!\.test)\.ts$/.test(file))
  .map((file) => join(source, 'api', file))

/**
 * Null is told apart from other types only under strict, so without it no field would count as
 * nullable.
 */
const program = ts.createProgram(files, {
  strict: true,
  types: [],
  module: ts.ModuleKind.ESNext,
  moduleResolution: ts.ModuleResolutionKind.Bundler,
  paths: { '@/*': [join(source, '*')] },
})
const checker = program.getTypeChecker()

/**
 * In a union, the first member that has the field decides its type.
 */
function fieldType(type: ts.Type | undefined, name: string) {
  if (!type) return undefined
  const whole = checker.getNonNullableType(type)
  const field = (whole.isUnion() ? whole.types : [whole]).map((one) => one.getProperty(name)).find(Boolean)
  return field && checker.getTypeOfSymbol(field)
}

/** What src/api says that each path answers. */
const resultTypes = new Map<string, ts.Type | undefined>()
for (const file of files) {
  const module = checker.getSymbolAtLocation(program.getSourceFile(file)!)
  for (const exported of module ? checker.getExportsOfModule(module) : []) {
    const call = checker.getTypeOfSymbol(exported)
    const [path, signature] = [fieldType(call, 'path'), call.getCallSignatures()[0]]
    if (!path?.isStringLiteral() || !signature) continue
    resultTypes.set(path.value, fieldType(checker.getAwaitedType(signature.getReturnType()), 'result'))
  }
}

/**
 * With { a: number | null, b: { c: number } }, the value { a: 1, b: { c: 2 } } becomes { a: null,
 * b: { c: 2 } }. Values without a known type stay as they are.
 */
function strip(value: unknown, type: ts.Type | undefined): unknown {
  if (!type || !value || typeof value !== 'object') return value
  const whole = checker.getNonNullableType(type)
  if (Array.isArray(value)) return value.map((item) => strip(item, whole.getNumberIndexType()))
  const fields = Object.entries(value).map(([name, given]) => {
    const field = fieldType(whole, name)
    const optional = field?.isUnion() && field.types.some((one) => one.flags & ts.TypeFlags.Null)
    return [name, optional ? null : strip(given, field ?? whole.getStringIndexType())]
  })
  return Object.fromEntries(fields)
}

/** The result of a call with null in every field whose type allows it. */
export const withNulls = (result: unknown, path: string) => strip(result, resultTypes.get(path))
