import { execFileSync, spawnSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';

// React Native's build compiles with this version.
const release = ['--release', '17'];
const hasJava = spawnSync('javac', [...release, '-version']).status === 0;
if (!hasJava) console.info('Skips the tests of the Android code, because `javac` 17 or later is missing.');

/** For tests that use `compileJava`. CI must not skip them unnoticed: without Java they fail there. */
export const describeJava = hasJava || process.env.CI ? describe : describe.skip;

/**
 * Compiles Java files before the tests. `standIns` replaces classes that only a phone or an SDK has: their names, and
 * their code without "public". Returns a function that runs a class with these arguments, and returns what it prints.
 */
export function compileJava(files: string[], standIns: Record<string, string> = {}) {
  let folder: string;
  beforeAll(() => {
    folder = mkdtempSync(join(tmpdir(), 'kivo-java-'));
    const written = Object.entries(standIns).map(([name, code]) => {
      const path = join(folder, `${name.replaceAll('.', '/')}.java`);
      mkdirSync(dirname(path), { recursive: true });
      writeFileSync(path, `package ${name.replace(/\.\w+$/, '')};\npublic ${code}`);
      return path;
    });
    execFileSync('javac', [...release, '-encoding', 'UTF-8', '-d', folder, ...files, ...written]);
  });
  afterAll(() => rmSync(folder, { recursive: true }));
  const env = { ...process.env, LC_ALL: 'C.UTF-8' };
  return (mainClass: string, ...args: string[]): string =>
    execFileSync('java', ['-cp', folder, mainClass, ...args], { env, encoding: 'utf8' }).trim();
}
