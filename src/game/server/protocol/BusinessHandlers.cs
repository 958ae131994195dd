namespace Tesmer.Server;

// The kinds of messages that the business server takes, each with its place there. Their names are also those under which unsent ones are kept.

[APIHandler("b001", Server.Business)]
public sealed class LoginAPIHandler : BaseAPIHandler;

[APIHandler("b002", Server.Business)]
public sealed class UpdateUserDataAPIHandler : BaseAPIHandler;

[APIHandler("b009", Server.Business)]
public sealed class LinkAccountAPIHandler : BaseAPIHandler;

[APIHandler("b100001", Server.Business)]
public sealed class UpdateLevelDataAPIHandler : BaseAPIHandler;

[APIHandler("b100002", Server.Business)]
public sealed class UpdateStarAPIHandler : BaseAPIHandler;

[APIHandler("b100009", Server.Business)]
public sealed class GetRankingAPIHandler : BaseAPIHandler;

[APIHandler("cheat/countredisrank", Server.Business)]
public sealed class CountRedisRankAPIHandler : BaseAPIHandler;

[APIHandler("cheat/redismockup", Server.Business)]
public sealed class CreateMockupBotAPIHandler : BaseAPIHandler;

[APIHandler("cheat/getmockupusers", Server.Business)]
public sealed class GetAllMockupUsersAPIHandler : BaseAPIHandler;

[APIHandler("cheat/updatemockupuser", Server.Business)]
public sealed class UpdateMockupUsersAPIHandler : BaseAPIHandler;
