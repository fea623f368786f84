import { registerRootComponent } from 'expo';
import { Text } from 'react-native';

/** The least that an app of this runtime can show. */
registerRootComponent(() => <Text>Blank</Text>);
