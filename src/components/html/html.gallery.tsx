import { Specimen } from '../gallery/Specimen';
import { HTMLRender } from './HTMLRender';

const text = `<p>Your advance is <b>due on Friday</b>. Read <a href="https://example.com">how it works</a>.</p>
<ul><li>Link a checking account</li><li>Keep it active for <strong>30 days</strong></li></ul>`;

export default function HtmlGallery() {
  return (
    <>
      <Specimen name="HTMLRender">
        <HTMLRender html={text} />
      </Specimen>
      <Specimen name="HTMLRender, own styles">
        <HTMLRender html={text} styles={{ p: { fontSize: 12 } }} bStyles={{ textAlign: 'center' }} />
      </Specimen>
    </>
  );
}
