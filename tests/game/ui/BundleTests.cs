/*
 * Puts packed files on the pretended server and checks what the game takes from them: season
 * pictures, letters of a language and icons. Offer packs the file, stores it and announces its
 * address with a checksum; Load starts the fetching and gives it time. Each answer is added to
 * _answers, so that list shows both the result and how often somebody was called back. A test that
 * needs another address has to set it after Offer, which sets its own.
 */
using System.IO.Compression;
using System.Security.Cryptography;
using Tesmer;
using TootleTown.Tests.Game.Persistence;

namespace TootleTown.Tests.Game.UI;

public sealed class BundleTests : PlayerTest
{
    private const string Helipad = "meta/halloween-helipad", Ambulance = "meta/halloween-ambulance-down";

    private static readonly byte[] _picture = TextureHelper.CreateTexture(26, 26, Color.White).ToPng();

    private readonly List<bool> _answers = [];

    [Fact]
    public void ASeasonShowsThePicturesThatTheServiceSends()
    {
        // One picture that fits, one that lacks its other sides, one whose name the game does not
        // know, and three bytes that are no picture. The whole still counts as a success.
        Offer("HalloweenAssetBundle", (Helipad + ".png", _picture), (Ambulance + ".png", _picture), ("meta/no-such-thing.png", _picture), ("meta/halloween-garbage.png", [1, 2, 3]));
        // The old pictures have to be fetched before loading, or there would be nothing to compare
        // with.
        Sprite old = Stage.Pictures.Get(Helipad), garbage = Stage.Pictures.Get("meta/halloween-garbage"), ambulance = Stage.Pictures.Get(Ambulance);
        Load();
        Assert.Equal([true], _answers);
        EventAssetBundle.Load();
        Sprite helipad = Stage.Pictures.Get(Helipad);
        Assert.NotSame(old, helipad);
        // The new picture takes over size and pivot of the old one, so that 26 by 26 pixels fill
        // the same place on the stage.
        Assert.Equal((old.Size, old.Pivot), (helipad.Size, helipad.Pivot));
        Assert.Same(garbage, Stage.Pictures.Get("meta/halloween-garbage"));
        // It came without its other two sides.
        Assert.Same(ambulance, Stage.Pictures.Get(Ambulance));
    }

    /// <summary>
    /// {0} becomes the right checksum. The cases are a strange host, no checksum, a wrong one, a
    /// file that is not there, and a path that leads out of the folder.
    /// </summary>
    [Theory]
    [InlineData("http://elsewhere.example/event.zip#{0}")]
    [InlineData("/bundles/event.zip")]
    [InlineData("/bundles/event.zip#0000")]
    [InlineData("/bundles/other.zip#{0}")]
    [InlineData("/bundles/../state.json#{0}")]
    public void NothingIsTakenButTheFileThatWasMeant(string address)
    {
        string checksum = Offer("HalloweenAssetBundle", (Helipad + ".png", _picture));
        Set(string.Format(address, checksum));
        Load();
        Assert.Equal([false], _answers);
        Assert.False(HalloweenAssetBundle.Active);
    }

    [Fact]
    public void WhatComesTooLateIsThereTheNextTimeWithoutTheServer()
    {
        string checksum = Offer("HalloweenAssetBundle", (Helipad + ".png", _picture));
        Stage.Services[OutsideService.Server] = AnswerMode.Late;
        Load();
        // Eight passes make a second. After 11 seconds the caller has been told false, and the
        // file that arrives later is kept without a second answer.
        Pass(8 * 11);
        Assert.Equal([false], _answers);
        Pass(8 * 21);
        Assert.Equal([false], _answers);
        Assert.True(HalloweenAssetBundle.Active);
        Stage.PlayerFolder.Settle();

        // With the server gone, only the kept file can bring this true.
        Stage.Services[OutsideService.Server] = AnswerMode.No;
        Load();
        Assert.Equal([false, true], _answers);
        // A higher version makes the kept file too old, and without a server there is no other:
        // the answer is false.
        Set($"/bundles/event.zip#{checksum}", version: 5);
        Load();
        Assert.Equal([false, true, false], _answers);
    }

    [FontFact]
    public void ALanguageGetsItsLettersOnce()
    {
        byte[] font = File.ReadAllBytes(Directory.GetFiles(System.IO.Path.Combine(Assets.Baked, "fonts"), "*korean*.woff", SearchOption.AllDirectories)[0]);
        string checksum = Offer("Korean", ("letters.woff", font));
        SetRemote(("korean_path", $"/bundles/event.zip#{checksum}"));
        TextManager.Init();
        PanelHelper.OpenPopup<ILanguage>();
        LayoutView view = ((PanelLanguage)PanelHelper.GetInstance<ILanguage>()!).View;
        Pass(16);
        view["Korean"].Get<Brenvik.CommonButton>()!.OnClickButton();
        // The language changes only when its letters are there, so right after the click it is
        // still English.
        Assert.Equal(LanguageType.English, TextManager.CurrentLanguage);
        Pass(16);
        Assert.Equal(LanguageType.Korean, TextManager.CurrentLanguage);
        Assert.Equal("letters", Stage.Fonts.FamilyOf("언어")!.Name);

        FontFace? known = null;
        // Korean is known by now: the call answers false and hands the font over before it
        // returns. Japanese was not fetched and answers true.
        Assert.False(FallbackFontAssetBundle.LoadFontFontAsset(LanguageType.Korean, given => known = given));
        Assert.Same(FallbackFontAssetBundle.FontAsset, known);
        Assert.True(FallbackFontAssetBundle.LoadFontFontAsset(LanguageType.Japanese, null));
    }

    /// <summary>Somebody may wait for it at the start of the game.</summary>
    [Fact]
    public void WhoWaitsForAFileHearsAlsoWhenItsReaderFails()
    {
        string checksum = Offer("Fragile", ("picture.png", _picture));
        // The reader below throws on purpose, so the log must not be strict in this test.
        Stage.Log.Strict = false;
        Fragile.StartStepwork(Fragile.LoadStepwork($"/bundles/event.zip#{checksum}", version: 4, timeout: 0, _answers.Add));
        Pass(8);
        Assert.Equal([false], _answers);
    }

    [Fact]
    public void IdsHaveFetchedPictures()
    {
        // The folder bears the name of the class without its type argument, and the file the name
        // of the id that it belongs to.
        string checksum = Offer("AssetBundleSpriteStorage", ("IconCoin.png", _picture));
        Assert.Null(SpriteID.IconCoin.GetSpriteInAssetBundle());
        AssetBundleSpriteStorage<SpriteID>.StartStepwork(AssetBundleSpriteStorage<SpriteID>.LoadStepwork($"/bundles/event.zip#{checksum}", _answers.Add));
        Pass(8);
        Assert.Equal([true], _answers);
        Assert.Equal(26, SpriteID.IconCoin.GetSpriteInAssetBundle()!.Texture.Width);
        Assert.Null(SpriteID.IconRush.GetSpriteInAssetBundle());
    }

    private static void Set(string address, int version = 4) => SetRemote(
        ("event_name", "halloween2021"), ("halloween_end_time", "1 January 2030"), ("halloween_path", address), ("halloween_bundle_version", version.ToText()));

    private void Load()
    {
        SpecialEventManager.LoadAssetBundle(_answers.Add, -1);
        Pass(8);
    }

    /// <summary>Puts a file with one asset on the server, and tells the game of it. Answers its checksum.</summary>
    private static string Offer(string asset, params (string Name, byte[] Content)[] files)
    {
        var packed = new MemoryStream();
        // The archive has to be closed before the bytes are taken, because a zip file gets its
        // directory only then. ToArray works on the closed stream.
        using (var archive = new ZipArchive(packed, ZipArchiveMode.Create))
            foreach ((string name, byte[] content) in files)
                using (Stream entry = archive.CreateEntry($"{asset}/{name}").Open())
                    entry.Write(content);
        Stage.PlayerFolder.Write("server/bundles/event.zip", packed.ToArray());
        // The checksum covers the whole packed file and not the single entries.
        string checksum = Convert.ToHexString(SHA256.HashData(packed.ToArray()));
        Set($"/bundles/event.zip#{checksum}");
        return checksum;
    }

    private sealed class Fragile : BaseAssetBundle<Fragile>
    {
        /// <summary>
        /// Fails at whatever entry it is given, so loading gets as far as the reader and no
        /// further.
        /// </summary>
        protected override bool Take(string name, byte[] content) => throw new InvalidDataException(name);
    }
}
