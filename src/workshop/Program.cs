// The tool that developers start: pictures of any screen, benchmarks, checks. Each command is a row here and a class beside it.
using TootleTown.Workshop;
using TootleTown.Workshop.Boards;
using TootleTown.Workshop.Bundles;
using TootleTown.Workshop.Journeys;
using TootleTown.Workshop.Levels;
using TootleTown.Workshop.Measures;
using TootleTown.Workshop.Monkeys;
using TootleTown.Workshop.Months;
using TootleTown.Workshop.Servers;
using TootleTown.Workshop.Sounds;

// The first word of a call is looked up in this table, and both usage texts are printed from it,
// in this order. A new row is enough to make a command callable and listed.
Command[] commands =
[
    new("shot", "SCREEN OUT.png [--after SECONDS] [--film 12x0.1] [--size 1080x1920] [--language German] [--bot yes|loses] [--level FILE] " + Hand.Usage, "takes a picture of a screen; X,Y are its pixels, from the upper left corner", Shot.Run),
    new("album", Album.Usage, "takes pictures of all screens and popups, on sheets to look through", Album.Run),
    new("play", "FILE", "plays a board from a text: a level, then lines such as deploy 2 0 red", PlayCommand.Run),
    new("journey", JourneyCommand.Usage, "plays the whole game from a text: start, press daily reward, win 3", JourneyCommand.Run),
    new("kills", KillsCommand.Usage, "plays journeys in which the game is killed, in every frame of the command before, and tells whether anything is lost or comes twice", KillsCommand.Run),
    new("month", MonthCommand.Usage, "lets made-up people play the whole game day by day, and tells what became of their purse", MonthCommand.Run),
    new("server", ServerCommand.Usage, "answers games as our servers would, on this machine, and prints what they ask; a path can be late, silent or fail", ServerCommand.Run),
    new("bundle", BundleCommand.Usage, "packs pictures and fonts that games fetch while they run, and prints the end of their address", BundleCommand.Run),
    new("levels", "check [LEVEL] | list [FOLDER] | play LEVEL... [--games N] [--bot ordinary] [--kinder 1] | stars LEVEL... [--games N] | odds [LEVEL...] [--from LEVEL] [--games N] | random [--turns N]",
        "checks levels, such as 12 or RewardRush/Level3/1, shows them in a line each, lets bots play them, sets the scores for their stars by that, notes the bots' odds with all of them, or plays random boards", LevelCommand.Run),
    new("check", "[WHAT...] [--assets FOLDER]", "reads every asset, opens every screen, and names each fault", Check.Run),
    new("sound", SoundCommand.Usage, "measures, draws and writes sounds and scores", SoundCommand.Run),
    new("bench", "[WHAT]", "measures how fast we are", Bench.Run),
    new("frames", "RUN", "prints what each frame of a run took", FrameRuns.Run),
    new("gallery", "[PAGE] [--level FILE]", "opens a window with a page for each ability; the board's page plays any level file", Gallery.Run),
    new("monkey", MonkeyCommand.Usage, "does to a screen what nobody thought of, and tells what broke", MonkeyCommand.Run),
];

// Without any words FirstOrDefault gives null, which equals no row's name, so an empty call ends
// in the same list as a misspelt one. The comparison is exact: 'Shot' doesn't find 'shot'.
Command? command = commands.FirstOrDefault(command => command.Name == args.FirstOrDefault());
if (command == null)
{
    // Usage goes to the error stream, so it doesn't mix with what a caller reads from standard
    // output.
    Console.Error.WriteLine("usage: workshop COMMAND ...");
    foreach (Command known in commands)
        Console.Error.WriteLine($"  {known.Name} {known.Arguments}\n      {known.Purpose}");
    // 2 stands for a wrong call, here and in the handlers below; bench, for one, returns 1 when a
    // measure failed.
    return 2;
}

// Commands check their words while they run, so the whole run has to be inside the try. Exceptions
// of kinds not caught below end the program unhandled.
try
{
    // A command was found, so args holds at least its name and the slice can't fail: 'bench frame'
    // hands over 'frame' alone. What Run returns becomes the exit code.
    return command.Run(new Arguments(args[1..]));
}
catch (UsageException error)
{
    // Here the command is known, so its own row is shown instead of the whole list: '--film 0x1'
    // prints "shot: '0x1' is no film: write 12x0.1" and then the usage of shot.
    Console.Error.WriteLine($"{command.Name}: {error.Message}\nusage: workshop {command.Name} {command.Arguments}");
    return 2;
}
catch (Exception error) when (error is IOException or UnauthorizedAccessException or FormatException)
{
    // A file of ours that is missing or wrong: the message names it.
    Console.Error.WriteLine(error.Message);
    return 2;
}
