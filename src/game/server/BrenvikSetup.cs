using Brenvik.Server;
using Calvenor.Backend;
using Calvenor.Data;
using Calvenor.Remote;
using Calvenor.Remote.Brenvik;
using Calvenor.Utils;
using Tesmer.Server;

namespace Tesmer;

/// <summary>Makes the clients of our servers known to one another. It comes before anybody needs one of them.</summary>
public static class BrenvikSetup
{
    public static void Init()
    {
        ServiceLocator services = ServiceLocator.SharedInstance;
        var backend = new BackendService();
        services.RegisterService<IBackendService>(backend);
        services.RegisterService<IRemoteService>(backend);
        services.RegisterService<IBrenvikRemote>(new BrenvikRemoteService());
        services.RegisterService(new BackendUniqueIds());
        services.RegisterService<ISaver>(new DataSaver());
        services.RegisterService<IRankingManager>(new RankingManager());
        services.RegisterService<IPostLocalUserData>(new PostLocalUserData());
    }
}
