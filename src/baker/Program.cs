// Makes ready what the game loads quickly: pages of pictures, sounds and fonts; and the icon of its program. The build runs it; what is there is not made again.
using TootleTown.Baking;

Task fonts = Task.Run(FontFetch.Run);
Task sounds = Task.Run(SoundRender.Run);
Pages.Draw();
IconFile.Draw();
await Task.WhenAll(fonts, sounds);
