namespace Quillon;

/// <summary>Tells the server of chosen languages.</summary>
static class ProfileLanguages
{
    /// <summary>The request sets the whole profile, so all else goes along as it is now.</summary>
    public static void Send(UpdateUserDetailsRequest request, Action<bool> answered)
    {
        UserStates.Change<UserProfileState>(profile =>
        {
            (request.name, request.location, request.age, request.gender) =
                (profile.userName, profile.location, profile.age, profile.gender);
            (request.imageUrl, request.isSocialLoginImage) = (profile.profileUrl, profile.hasSocialImage);
            profile.OnUpdateUserDetailsRequest(request);
        });
        Constants.CallApi(request, answer => answered(answer?.HasResponseSucceeded ?? false));
    }
}
