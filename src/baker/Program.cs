// Makes ready what the game loads quickly: pages of pictures, and fonts. The build runs it; what is there is not made again.
using TootleTown.Baking;

Task fonts = Task.Run(FontFetch.Run);
Pages.Draw();
await fonts;
