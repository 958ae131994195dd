/*
 * Exercises the services that the locator hands out: a player's remote data and files, the
 * functions and the clock of the backend, the local saver, and the locator itself. Most calls
 * answer through callbacks, which write into _heard, so a test lets time pass and then compares
 * the list, order included. Restart stands between writing and reading where values have to
 * outlive a start.
 */
using Brenvik.Server;
using Calvenor.Backend;
using Calvenor.Data;
using Calvenor.Remote;
using Calvenor.Utils;

namespace TootleTown.Tests.Game.Server;

public sealed class BackendTests : ServerTest
{
    private readonly List<string> _heard = [];

    private interface IBird;

    /// <summary>
    /// Resolved anew at each use, so that calls after Restart don't go to an instance kept from
    /// before.
    /// </summary>
    private static IRemoteService Service => ServiceLocator.SharedInstance.Resolve<IRemoteService>()!;

    [Fact]
    public void WhatIsKeptOfAPlayerIsThereInTheNextStart()
    {
        // Asked before anything is kept, so the second callback answers: finding nothing is not an
        // error.
        Service.GetPlayerRemoteData<string>("words", _heard.Add, () => _heard.Add("nothing"), _heard.Add);
        Pass(4);
        Service.SetPlayerRemoteData(new Dictionary<string, object> { ["words"] = "a,b", ["numbers"] = new[] { 3, 4 } }, () => _heard.Add("kept"), _heard.Add);
        Service.UpdateRemoteFile("picture/1", [1, 2], null, null);
        Pass(8);
        Restart();
        Service.GetPlayerRemoteData<string>("words", _heard.Add, null, _heard.Add);
        Service.GetPlayerRemoteData<int[]>("numbers", numbers => _heard.Add($"{numbers.Sum()}"), null, _heard.Add);
        Service.ReadFile("picture/1", content => _heard.Add($"{content.Length} bytes"), _heard.Add);
        Pass(4);
        Assert.Equal(["nothing", "kept", "a,b", "7", "2 bytes"], _heard);
    }

    /// <summary>The game ended in the middle of it: the file stays as it was, and the next attempt but one brings the new one.</summary>
    [Fact]
    public void AnUploadThatWasNeverEndedKeepsNobodyOut()
    {
        Send(1);
        // Opens an upload straight at the server, and nobody ends it. The attempt with 2 is
        // refused and the file still reads 1; after that refusal the way has to be clear, so that
        // 3 goes through.
        ServerLine.PlayServer.InitiateUpload(ServiceLocator.SharedInstance.Resolve<BackendUniqueIds>()!.BackendEntityID!, "picture");
        Send(2);
        Read();
        Send(3);
        Read();
        Assert.Equal(["kept", "an upload of 'picture' is under way", "1", "kept", "3"], _heard);

        void Send(byte content)
        {
            Service.UpdateRemoteFile("picture", [content], _ => _heard.Add("kept"), _heard.Add);
            Pass(8);
        }

        void Read()
        {
            Service.ReadFile("picture", content => _heard.Add($"{content[0]}"), _heard.Add);
            Pass(8);
        }
    }

    [Fact]
    public void ASilentServiceIsAnsweredForAndLeavesTheClockAlone()
    {
        Stage.Services[OutsideService.Backend] = AnswerMode.Never;
        Service.GetServerTime();
        Service.GetPlayerRemoteData<string>("words", _heard.Add, null, _ => _heard.Add("no answer"));
        // 11 seconds, within which the request has to be answered with an error although the
        // service stays silent.
        Pass(8 * 11);
        Assert.Equal(["no answer"], _heard);
        Assert.Equal(0, Service.ServerTimeStamp);
    }

    [Fact]
    public void FunctionsOfTheServiceAnswerWithTheirResultOrSayThatThereIsNone()
    {
        IBackendService service = ServiceLocator.SharedInstance.Resolve<IBackendService>()!;
        // With the name of the result the value comes back; the same function without it ends in
        // an error that says there is none.
        service.ExecuteAPIMethod<long>("GetTimeStamp", null, logToStream: false, "result", time => _heard.Add($"{time > 0}"), error => _heard.Add(error.Message));
        service.ExecuteAPIMethod<long>("GetTimeStamp", null, logToStream: false, time => _heard.Add($"{time}"), error => _heard.Add(error.Message));
        // An unknown player without createUser ends in null and not in an exception; with it, one
        // is made.
        Task<BackendLoginResult?> known = service.LoginWithPlatformOSAsync("nobody", createUser: false);
        Task<BackendLoginResult?> made = service.LoginWithPlatformOSAsync("nobody", createUser: true);
        Pass(4);
        Assert.Equal(["True", "ApiResult: there is none"], _heard);
        Assert.Equal((true, true), (known is { IsCompleted: true, Result: null }, made is { IsCompleted: true, Result.PlayerID.Length: > 0 }));
    }

    [Fact]
    public void TheClockOfTheServiceGoesOn()
    {
        Service.GetServerTime();
        Pass(2);
        long first = Service.ServerTimeStamp;
        // Compared with the real clock once; after that, 40 simulated passes, which are 5 seconds,
        // have to move it on, give or take one for whole seconds.
        Assert.InRange(DateTimeOffset.UtcNow.ToUnixTimeSeconds() - first, 0, 60);
        Pass(8 * 5);
        Assert.InRange(Service.ServerTimeStamp - first, 4, 6);
    }

    [Fact]
    public void EachServiceIsKnownByItsTypeAndIsThereOnce()
    {
        ServiceLocator services = ServiceLocator.SharedInstance;
        (IBird first, IBird second) = (new Wren(), new Wren());
        services.RegisterService<IBird, Wren>();
        // Registering a type makes no instance yet; the plain Resolve on the next line does.
        Assert.Null(services.Resolve<IBird>(lazyInstance: false));
        IBird made = services.Resolve<IBird>()!;
        // Without reflect an instance that is there stays; second takes its place below because it
        // is registered with it.
        services.RegisterService(first);
        Assert.Same(made, services.Resolve<IBird>(lazyInstance: false));
        services.RegisterService(second, reflect: true);
        Assert.Same(second, services.Resolve<IBird>());
        Assert.Null(services.Resolve<Wren>());
        // This removal leaves the instance in place. The one after it answers false, and yet
        // nothing can be resolved any more.
        Assert.True(services.UnRegisterServiceTypeUnsafe<IBird>());
        Assert.Same(second, services.Resolve<IBird>());
        Assert.False(services.UnRegisterServiceType<IBird>());
        Assert.Null(services.Resolve<IBird>());
    }

    [Fact]
    public void TheSaverKeepsValuesAcrossStarts()
    {
        ISaver saver = ServiceLocator.SharedInstance.Resolve<ISaver>()!;
        saver.Save("stars", new Dictionary<int, int> { [5] = 3 });
        saver.Save("name", "\"Zoë\"\n");
        Restart();
        saver = ServiceLocator.SharedInstance.Resolve<ISaver>()!;
        Assert.Equal((3, "\"Zoë\"\n"), (saver.Load<Dictionary<int, int>>("stars")![5], saver.Load<string>("name")));
        saver.Delete("name");
        Assert.False(saver.HasKey("name"));
        Assert.Null(saver.Load<Dictionary<int, int>>("name"));
    }

    private sealed class Wren : IBird;
}
