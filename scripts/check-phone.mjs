/**
 * `npm run phone:check`: finds mistakes in the phone projects without Xcode and Android Studio. It compiles the Java
 * files, tests where links in framed pages lead, reads the XML files, and looks for names that are used but not set.
 */
import { spawnSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { JSDOM } from 'jsdom';

const read = (file) => readFileSync(file, 'utf8');
const filesIn = (folder, pattern) =>
  readdirSync(folder, { recursive: true })
    .filter((file) => pattern.test(file))
    .map((file) => join(folder, file));
const namesIn = (text, pattern) => [...text.matchAll(pattern)].map(([, name]) => name);

const IOS = 'ios/App/App';
const ANDROID = 'android/app';
const gradle = read(`${ANDROID}/build.gradle`);
const problems = [];

checkXml();
checkNames();
checkJava();
if (problems.length) {
  console.error(problems.join('\n'));
  process.exit(1);
}

function checkXml() {
  const files = [
    ...filesIn(IOS, /^(?!public).*\.(plist|entitlements|xcprivacy|storyboard)$/),
    ...filesIn(`${ANDROID}/src`, /\.xml$/),
  ];
  for (const file of files) {
    try {
      const { window } = new JSDOM(read(file), { contentType: 'text/xml' });
      for (const list of window.document.querySelectorAll('dict')) {
        const keys = [...list.children].filter(({ tagName }) => tagName === 'key');
        const names = keys.map(({ textContent }) => textContent);
        if (new Set(names).size < names.length) problems.push(`${file}: a key stands there twice`);
      }
    } catch (error) {
      problems.push(`${file}: ${error.message}`);
    }
  }
}

function checkNames() {
  const written = read('scripts/phone.mjs');
  const readers = [`${IOS}/Info.plist`, `${IOS}/App.entitlements`, 'ios/App/Podfile'].map(read);
  for (const name of namesIn([gradle, ...readers].join(), /\b(OVRA_\w+)/g)) {
    if (!written.includes(name)) problems.push(`${name}: scripts/phone.mjs does not write it`);
  }
  for (const name of namesIn(read(`${ANDROID}/src/main/AndroidManifest.xml`), /\$\{(\w+)\}/g)) {
    if (name !== 'applicationId' && !new RegExp(`\\b${name} *:`).test(gradle)) {
      problems.push(`${name}: the manifest uses it, and ${ANDROID}/build.gradle does not set it`);
    }
  }
  const project = read('ios/App/App.xcodeproj/project.pbxproj');
  for (const file of readdirSync(IOS).filter((name) => name.endsWith('.swift'))) {
    if (!project.includes(`${file} in Sources */,`)) {
      problems.push(`${file}: the Xcode project does not compile it`);
    }
  }
}

/**
 * Compiles the Java files with stand-ins for the dependencies that the Gradle files name. This fails if the Java files
 * use a dependency that is missing there. Also runs `FramedLinksCheck`.
 */
function checkJava() {
  // A Mac without Java also has a `javac`, which only says that Java is missing.
  if (spawnSync('javac', ['--release', '17', '-version']).status !== 0) {
    console.log('The Java files are not compiled: this machine has no JDK 17 or newer.');
    return;
  }
  const dependencies = gradle + read(`${ANDROID}/capacitor.build.gradle`);
  const folder = mkdtempSync(join(tmpdir(), 'ovra-'));
  const [, ...groups] = read('android/stand-ins.java.txt').split(/^# /m);
  const standIns = groups
    .filter((group) => {
      const [dependency] = group.split('\n');
      return dependency === 'always' || dependencies.includes(dependency);
    })
    .flatMap((group) => group.split(/^(?=package )/m).slice(1))
    .flatMap((section) => {
      const [line, ...types] = section.trim().split('\n');
      const [, name] = /package (.+);/.exec(line);
      return types.map((type) => {
        const [, title] = /(?:class|interface|enum) (\w+)/.exec(type);
        const file = join(folder, ...name.split('.'), `${title}.java`);
        mkdirSync(dirname(file), { recursive: true });
        writeFileSync(file, `${line}\n${type}\n`);
        return file;
      });
    });
  const own = filesIn(`${ANDROID}/src`, /\.java$/);
  const classes = join(folder, 'classes');
  const options = ['-d', classes, '-proc:none', '-nowarn'];
  const { status, stderr } = spawnSync('javac', [...options, ...standIns, ...own], {
    encoding: 'utf8',
  });
  const links = spawnSync('java', ['-cp', classes, 'com.ovra.app.FramedLinksCheck'], {
    encoding: 'utf8',
  });
  rmSync(folder, { recursive: true });
  if (status !== 0) {
    problems.push(
      stderr.trim(),
      'A dependency that the Java files use wants its line in Gradle and an entry in android/stand-ins.java.txt.',
    );
  } else if (links.status !== 0) {
    problems.push(links.stderr);
  }
}
