import { decodeHTMLStrict } from 'entities/decode';
import { Text, View } from 'react-native';
import type { BlogLocale } from '../../api/BlogApi';
import type { BlogPost } from '../../api/models/BlogPost';
import { toLongDateFormat } from '../../format/dates';
import { freeTrialPage } from '../../format/texts';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { makeStyles } from '../../styles/theme';
import { NetworkPicture } from '../pictures/Thumbnails';
import { Box, type Boxed } from './listBoxes';

/** The edition of the blog for the user's language. */
export const blogLocale = (): BlogLocale => (strings.localeName === 'pl' ? 'pl' : 'com');

/** A post of the blog; a tap opens it. */
export function BlogPostBox({ post, boxed = true }: Boxed & { post: BlogPost }) {
  const s = useStyles();
  return (
    <Box boxed={boxed} testID="blogPost" onTap={() => void Navigation.blogPost.push(freeTrialPage(post.link))}>
      <View style={boxed ? s.boxed : s.bare}>
        <NetworkPicture address={post.mediaSources.singleArticle.x2} position="top" background="white" fallback={<View style={s.noPicture} />} style={s.picture} />
        <Text style={s.title}>{post.title}</Text>
        <Text style={s.date}>{toLongDateFormat(post.publicationDate)}</Text>
        <Text style={s.excerpt}>{decodeHTMLStrict(post.excerpt)}</Text>
      </View>
    </Box>
  );
}

const useStyles = makeStyles((t) => ({
  boxed: { padding: 20 },
  bare: { paddingHorizontal: 20, paddingBottom: 10 },
  picture: { height: 180, borderRadius: 4, overflow: 'hidden' },
  noPicture: { flex: 1, backgroundColor: t.colors.cloud_bunker },
  title: { ...t.text.header3, lineHeight: 24, marginTop: 20 },
  date: { ...t.text.bodyText4, marginTop: 5 },
  excerpt: { ...t.text.bodyText2, lineHeight: 19.5, marginTop: 10 },
}));
