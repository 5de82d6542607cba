"""Imitates two social networks where players sign in. The library oauthlib checks the requests by strict rules, such as
those for timestamps and signatures. This file tells it which keys, addresses, codes and tokens are valid."""
import os
from types import SimpleNamespace

os.environ["OAUTHLIB_INSECURE_TRANSPORT"] = "1"  # allows HTTP: this server has no certificate
from oauthlib import oauth1, oauth2  # noqa: E402

KEY, SECRET = "TheKeyOfThisApplication", "its secret & more"  # the application's key and secret with both networks
BACK = "https://game.example/back?from=network"


def yes(*_, **__):
    return True


def nothing(*_, **__):
    return []


class TwitterRules(oauth1.RequestValidator):
    enforce_ssl = False
    dummy_client = dummy_request_token = dummy_access_token = "nobody"
    get_default_realms = get_realms = nothing
    validate_requested_realms = validate_realms = yes

    def __init__(self):
        super().__init__()
        self.nonces, self.asked, self.given = set(), {}, {}  # `asked` holds request tokens, `given` access tokens

    def get_client_secret(self, client, request):
        return SECRET

    def get_request_token_secret(self, client, token, request):
        return self.asked.get(token, {}).get("oauth_token_secret", "none")

    def get_access_token_secret(self, client, token, request):
        return self.given.get(token, {}).get("oauth_token_secret", "none")

    def get_redirect_uri(self, token, request):
        return self.asked[token]["callback"]

    def validate_client_key(self, client, request):
        return client == KEY

    def validate_timestamp_and_nonce(self, client, timestamp, nonce, request, request_token=None, access_token=None):
        is_new = (timestamp, nonce) not in self.nonces
        self.nonces.add((timestamp, nonce))
        return is_new

    def validate_redirect_uri(self, client, address, request):
        return address == BACK

    def validate_request_token(self, client, token, request):
        return token in self.asked

    def verify_request_token(self, token, request):
        return token in self.asked

    def validate_verifier(self, client, token, verifier, request):
        return verifier == self.asked.get(token, {}).get("oauth_verifier")

    def validate_access_token(self, client, token, request):
        return token in self.given

    def save_request_token(self, token, request):
        self.asked[token["oauth_token"]] = {**token, "callback": request.redirect_uri}

    def save_verifier(self, token, verifier, request):
        self.asked[token].update(verifier)

    def save_access_token(self, token, request):
        self.given[token["oauth_token"]] = token

    def invalidate_request_token(self, client, token, request):
        del self.asked[token]


class FacebookRules(oauth2.RequestValidator):
    validate_grant_type = yes
    get_default_scopes = nothing

    def __init__(self):
        self.codes, self.given = {}, set()

    def validate_client_id(self, client, request):
        return client == KEY

    def authenticate_client(self, request):
        request.client = SimpleNamespace(client_id=request.client_id)
        return (request.client_id, request.client_secret) == (KEY, SECRET)

    def validate_redirect_uri(self, client, address, request):
        return address == BACK

    def validate_response_type(self, client, response_type, known, request):
        return response_type == "code"

    def validate_scopes(self, client, scopes, known, request):
        return scopes in ([], ["publish_actions,user_friends"])  # this network wants commas between them

    def save_authorization_code(self, client, code, request):
        self.codes[code["code"]] = request.redirect_uri

    def validate_code(self, client, code, known, request):
        return code in self.codes

    def confirm_redirect_uri(self, client, code, address, known, request):
        return address == self.codes[code]

    def invalidate_authorization_code(self, client, code, request):
        del self.codes[code]

    def save_bearer_token(self, token, request):
        self.given.add(token["access_token"])

    def validate_bearer_token(self, token, scopes, request):
        return token in self.given


twitter = oauth1.WebApplicationServer(TwitterRules())
facebook = oauth2.Server(FacebookRules())


def agree(*request):
    """The player allows the game to use his account. The network appends "#_=_" to the address, which means nothing."""
    headers, body, status = facebook.create_authorization_response(*request)
    return {"Location": headers["Location"] + "#_=_"}, body, status


STEPS = {
    "/twitter/oauth/request_token": twitter.create_request_token_response,
    "/twitter/oauth/authenticate": twitter.create_authorization_response,
    "/twitter/oauth/access_token": twitter.create_access_token_response,
    "/facebook/dialog/oauth": agree,
    "/graph/oauth/access_token": facebook.create_token_response,
}
SERVICES = {"/twitter/1.1/": twitter.validate_protected_resource_request, "/graph/me/": facebook.verify_request,
            "/graph/v2.4/": facebook.verify_request, "/graph/debug_token": facebook.verify_request}


def judge(path, *request):
    """Checks a request, which is given as its address, method, body and headers. Returns the headers, body and status of
    the answer. The body is None if the request is allowed and does not belong to signing in: then the caller answers it."""
    if path in STEPS:
        return STEPS[path](*request)
    is_known = all(server(*request)[0] for beginning, server in SERVICES.items() if path.startswith(beginning))
    return {}, None if is_known else "Who are you?", 200 if is_known else 401
